using Tarnesk.Models;

namespace Tarnesk.Talk;

/// <summary>
/// One record of a story script, and what it does on the stage: {"id", "command", "text", "args"}. The player steps the current
/// one again and again. A command that can end sets <see cref="IsFinish"/> itself; lasting effects go on without it.
/// </summary>
public abstract class TalkCommandModel
{
    const int ArgumentCount = 10, DurationIndex = 4;

    static int reads;

    public string scriptId, command, characterId = "", characterName = "", text;
    public string[] args = [.. Enumerable.Repeat("", ArgumentCount)];
    public bool IsInit, IsFinish;

    protected TalkCommandModel(JsonDictionary record)
    {
        scriptId = record.GetValue("id", "");
        command = record.GetValue("command", "");
        text = record.GetValue("text", "").Replace("<br>", "\n");
        var given = record.GetObject("args")?.collection ?? [];
        for (int i = 0; i < Math.Min(given.Count, ArgumentCount); i++) args[i] = (string)given[i] ?? "";
        if (given.FirstOrDefault()?.dictionary is not { } character) return;
        (args[0], characterId, characterName) = ("", character.GetValue("card_id", ""), character.GetValue("card_name", ""));
    }

    public TalkEngine engine => TalkEngine.Instance;

    /// <summary>When it was reached, counted over all stories; 0 for one that never was. Jumps shuffle the lists, so the log goes by this.</summary>
    public int ReadAt { get; private set; }

    /// <summary>Without the marks for the text window: the middle of it, and all at once.</summary>
    public string PlainText => text.Replace("<center>", "").Replace("</center>", "").Replace("<all>", "").Replace("</all>", "");

    protected float Duration => TalkCommandHelper.ParseMilliSecToSec(args[DurationIndex]);
    protected QuestShared Shared => engine.Shared;

    protected virtual void OnInitialize() { }

    /// <summary>True when there is nothing more to do.</summary>
    protected virtual bool OnUpdate() => false;

    protected virtual void OnClick() => OnFinish();
    protected virtual void OnFinish() { }
    protected virtual void OnSkip() { }
    protected virtual void OnDispose() { }

    /// <summary>One step. The first one only begins, whatever the player taps.</summary>
    public bool Update(bool isClicked)
    {
        if (!IsInit)
        {
            IsInit = true;
            MarkRead();
            OnInitialize();
        }
        else if (isClicked) OnClick();
        else if (IsFinish || OnUpdate()) OnFinish();
        return IsFinish;
    }

    public void Finish() => OnFinish();

    public void Skip()
    {
        IsFinish = true;
        OnSkip();
    }

    public void Dispose() => OnDispose();

    /// <summary>The story has passed it, with or without playing it.</summary>
    public void MarkRead() => ReadAt = ++reads;

    /// <summary>The story has jumped back to before it, so that it will run once more.</summary>
    public void Rearm() => IsInit = IsFinish = false;
}

public class Wait(JsonDictionary record) : TalkCommandModel(record)
{
    Tween tween;

    protected override void OnInitialize() => tween = engine.Object.After(Duration, Finish);
    protected override void OnClick() => tween.Finish();
    protected override void OnFinish() => IsFinish = true;
}
