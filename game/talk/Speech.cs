namespace Tarnesk.Talk;

/// <summary>How the stage shows who speaks. The older player has ways of its own.</summary>
public class Speech
{
    const float AutoSeconds = 1;

    protected static TalkEngine Engine => TalkEngine.Instance;

    protected virtual Color Shade => Color.Grey;

    /// <summary>In auto mode a line stays for a moment after it has been written and spoken.</summary>
    public virtual float RestSeconds(bool isVoiceLonger) => AutoSeconds;

    /// <summary>Without words nobody speaks.</summary>
    public virtual void ShowName(TextManager line) => Engine.ShowName(line.text == "" ? "" : line.characterName);

    /// <summary>A narration leaves everybody in the light; so does a speaker who is not there, unless the script wants them in the shade.</summary>
    public virtual void Darken(TextManager line)
    {
        bool isDark = line.args[3] != "" || StoryCharacters.Find(line.characterId).Any();
        foreach (var character in StoryCharacters.Find(""))
            character.Object.Get<ColorManager>()?.ChangeSubColor(isDark && !StoryCharacters.Is(character, line.characterId) ? Shade : Color.White, 0);
        // Who speaks stands in front.
        if (line.characterId != "") StoryCharacters.Find(line.characterId).FirstOrDefault()?.Object.ToFront();
    }
}
