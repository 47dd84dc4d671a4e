namespace Tarnesk.Talk;

/// <summary>
/// A line: the speaker's name and face, the others in the shade, and the text letter by letter. The first tap completes it, the next
/// one goes on. Characters who come and go may speak too, so their commands derive from this one.
/// </summary>
public class TextManager(JsonDictionary record) : TalkCommandModel(record)
{
    const float AutoSeconds = 1;

    static readonly Color Shade = Color.Grey;

    bool isWaiting;

    /// <summary>The voice goes on when all has been written.</summary>
    protected bool IsVoiceLonger { get; private set; }

    protected string expression => args[2];
    protected bool IsTyping => Writer.IsWriting;
    TypewriterText Writer => engine.scriptText.Object.Get<TypewriterText>();

    protected override void OnInitialize()
    {
        isWaiting = IsVoiceLonger = false;
        engine.ShowName("");
        Writer.Show("");
        engine.nextIconVam.Load(null);
        engine.nextIconVam.OnSetVisible(false);
        if (command == "text")
        {
            ChangeExpression();
            if (text == "") Skip();
        }
        if (text == "") return;
        engine.ShowName(characterName);
        DarkenCharacter();
        engine.scriptText.Align = text.Contains("<center>") ? Align.Center : Align.TopLeft;
        Writer.Show(PlainText, written: () => engine.nextIconVam.OnSetVisible(true));
        if (text.Contains("<all>")) Writer.Complete();
    }

    /// <summary>In auto mode a line stays for a moment after it has been written and spoken.</summary>
    protected override bool OnUpdate()
    {
        IsVoiceLonger |= !IsTyping && !IsSilent;
        if (CanGoOn && !isWaiting)
        {
            isWaiting = true;
            engine.scriptText.Object.After(RestSeconds, () => { if (isWaiting) IsFinish = true; });
        }
        return false;
    }

    protected virtual bool CanGoOn => Shared.IsAuto && !IsTyping && IsSilent;
    protected virtual float RestSeconds => AutoSeconds;
    static bool IsSilent => SoundService.Instance.IsFinishPlayingSoundEffect(SoundService.AudioSourceChannel.VOICE_02);

    protected override void OnClick()
    {
        if (IsTyping)
        {
            Writer.Complete();
            return;
        }
        // What comes before the next line may take a while. The player sees that the tap has counted.
        engine.nextIconVam.OnSetVisible(false);
        IsFinish = true;
    }

    void ChangeExpression()
    {
        if (characterId != "") StoryCharacters.Find(characterId).FirstOrDefault()?.ChangePattern(expression);
    }

    // A narration leaves everybody in the light; so does a speaker who is not there, unless the script wants them in the shade.
    protected virtual void DarkenCharacter()
    {
        bool isSpeakerThere = args[3] != "" || StoryCharacters.Find(characterId).Any();
        foreach (var character in StoryCharacters.Find(""))
            character.Object.Get<ColorManager>()?.ChangeSubColor(!isSpeakerThere || StoryCharacters.Is(character, characterId) ? Color.White : Shade, 0);
        // Who speaks stands in front.
        if (characterId != "") StoryCharacters.Find(characterId).FirstOrDefault()?.Object.ToFront();
    }
}
