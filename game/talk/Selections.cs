namespace Tarnesk.Talk;

/// <summary>One choice of a question. It never ends by itself: the player's choice changes what comes next.</summary>
public class Selection(JsonDictionary record) : TalkCommandModel(record)
{
    protected override void OnInitialize()
    {
        // A tap on the words leads nowhere now.
        engine.nextIconVam.OnSetVisible(false);
        var color = SelectionButton.ColorOf(args[3]);
        var template = color switch
        {
            "blue" => engine.selectionBlueButtonPrefab,
            "red" => engine.selectionRedButtonPrefab,
            _ => engine.selectionWhiteButtonPrefab,
        };
        template.Object.Copy(engine.selectionTrans).Get<SelectionButton>()
            .Initialize(args[0], scriptId, args[1], args[2], color == "red", OnClickSelectionButton);
        // There is room for six. More of them are smaller.
        engine.selectionTrans.Scale = new(Math.Min(1, 6f / engine.selectionTrans.Children.Count));
    }

    public void OnClickSelectionButton(SelectionButton button)
    {
        engine.DestroyAllSelections();
        Shared.selectIds.Add(scriptId);
        var player = ViewService.Instance.GetView<Talk3View>();
        if (Shared.IsChecker) player.OnNextCommandEvent(button.RouteNum, button.JumpId);
        else player.GetNextScenario(button.RouteNum, button.JumpId, button.IsRed, scriptId);
    }
}

public class Jump(JsonDictionary record) : TalkCommandModel(record)
{
    protected override void OnInitialize() => ViewService.Instance.GetView<Talk3View>().ProcessJumpCommand(args[1], args[2]);
}

/// <summary>Prepares the battle that the player starts when this is done.</summary>
public class Battle(JsonDictionary record) : TalkCommandModel(record)
{
    const int LastDemo = 5;

    /// <summary>A story that is only read again has no battles.</summary>
    protected bool IsOnlyRead => Shared.IsChecker || Shared.IsCollection || Shared.IsCouplingQuest;

    protected override void OnInitialize()
    {
        if (IsOnlyRead)
        {
            engine.DestroyAll();
            Finish();
            return;
        }
        engine.clickableArea.Usable = false;
        engine.CatchTaps();
        if (Shared.IsDemo)
        {
            if (Shared.DemoCount == LastDemo)
            {
                engine.DemoFinish();
                return;
            }
            ModalService.Instance.ClosePrologueWindow();
        }
        if (args[1] != "") Shared.BackgroundName = args[1];
        Shared.BgmName = args[2];
        Finish();
    }

    // The last demo ends with the story, so nothing may go on to a battle.
    protected override void OnClick() { }
    protected override void OnFinish() => IsFinish = true;
}

public class End(JsonDictionary record) : TalkCommandModel(record)
{
    protected override void OnInitialize()
    {
        IsFinish = true;
        engine.End();
    }
}
