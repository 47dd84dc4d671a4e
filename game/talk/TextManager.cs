namespace Tarnesk.Talk;

/// <summary>
/// A line: the speaker's name and face, the others in the shade, and the text letter by letter. The first tap completes it, the next
/// one goes on. Characters who come and go may speak too, so their commands derive from this one.
/// </summary>
public class TextManager(JsonDictionary record) : TalkCommandModel(record)
{
    /// <summary>The voice goes on when all has been written.</summary>
    bool isVoiceLonger;
    bool isWaiting;

    /// <summary>The record leaves open who speaks.</summary>
    public bool IsNobodys { get; } = record.GetObject("args")?.collection is [null, ..];

    protected string expression => args[2];
    protected bool IsTyping => Writer.IsWriting;
    TypewriterText Writer => engine.scriptText.Object.Get<TypewriterText>();

    protected override void OnInitialize()
    {
        isWaiting = isVoiceLonger = false;
        engine.Speech.ShowName(this);
        Writer.Show("");
        engine.nextIconVam.Load(null);
        engine.nextIconVam.OnSetVisible(false);
        if (command == "text")
        {
            ChangeExpression();
            if (text == "") Skip();
        }
        if (text == "") return;
        engine.Speech.Darken(this);
        engine.scriptText.Align = text.Contains("<center>") ? Align.Center : Align.TopLeft;
        Writer.Show(PlainText, written: () => engine.nextIconVam.OnSetVisible(true));
        if (text.Contains("<all>")) Writer.Complete();
    }

    protected override bool OnUpdate()
    {
        isVoiceLonger |= !IsTyping && !IsSilent;
        if (CanGoOn && !isWaiting)
        {
            isWaiting = true;
            engine.scriptText.Object.After(engine.Speech.RestSeconds(isVoiceLonger), () => { if (isWaiting) IsFinish = true; });
        }
        return false;
    }

    protected virtual bool CanGoOn => Shared.IsAuto && !IsTyping && IsSilent;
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
}
