using Tarnesk.Models;

namespace Tests;

[Collection("game")]
public class UnitChangeTests
{
    static Card Cached(string name) => CacheDataService.Instance.CardList.First(card => card.cardName == name);
    static string Worn(string name, int slot) => Cached(name).equipmentList?.Find(item => item.partSlot == slot)?.equipmentName ?? "";

    [Fact]
    public void ThingsAndSkillsChangeHandsAndEverybodyKnows()
    {
        using var game = new Game();
        game.Enter();
        ViewService.Instance.ChangeView(new AllUnitInfoView.Context { selectCardSeq = Cached("圓").cardSeqId, subButtonEnable = true, closeType = AllUnitInfoView.CloseButtonType.List });
        game.Until(() => game.Shown == "AllUnitInfoView", "the hero");
        game.Play.Rest(1);
        game.Tap("Tab2", 1);
        game.Tap("equimentsButton", 1);
        game.Until(() => game.Shown == "AllUnitChangeView", "the window");
        game.Play.Rest(1);

        // What nobody wears is taken at once, after its values were shown.
        Choose("緋焔の太刀");
        Assert.Contains(game.Play.Top!.Object.GetAllBelow<Text>(), text => text.Value.StartsWith("(+"));
        game.Tap("changeButton", 1);
        Assert.Equal("緋焔の太刀", Worn("圓", 0));
        // A tap on what she wears takes it off.
        Choose("緋焔の太刀");
        game.Play.Rest(1);
        Assert.Equal("", Worn("圓", 0));

        // What another wears is only taken after a question.
        var blade = Cached("朱里").equipmentList.First(item => item.partSlot == 0).equipmentSeqId;
        Click(icon => icon.equipmentsInfo?.equipmentSeqId == blade);
        game.Tap("changeButton", 1);
        game.Until(() => game.Shown == "AllUnitChangeEquipmentView", "the question");
        game.Tap("yesButton", 1);
        Assert.Equal(("若葉の太刀", ""), (Worn("圓", 0), Worn("朱里", 0)));

        // Two bells are one too many.
        game.Tap("Part4", 1);
        Assert.False(Icon(icon => icon.equipmentsInfo?.equipmentName == "銀の鈴守り").Button.Usable);
        Choose("月の櫛");
        game.Tap("changeButton", 1);
        Assert.Equal("月の櫛", Worn("圓", 3));

        game.Server.Change(me => me.Roster.Heroes.First(hero => hero.Id == 10123001).Exp = Server.Growth.Start(20));
        game.Tap("skillTab", 1);
        Skill("剣気の波");
        Assert.False(Named<Button>("changeButton").Usable);
        // Another skill takes the place of the one in use.
        Skill("光輪斬");
        game.Play.Rest(1);
        Skill("剣気の波");
        game.Tap("changeButton", 1);
        Assert.Equal("剣気の波", Cached("圓").skillList.Single(skill => skill is { equipStatus: 1, active: not null }).active.activeSkillName);

        game.Host.Click(game.Play.Top!.Object.Find("closeButton")!);
        game.Until(() => game.Shown == "AllUnitInfoView", "the hero again");
        Assert.Equal("月の櫛", Worn("圓", 3));

        T Named<T>(string name) where T : Component => game.Play.Top!.Object.GetAllBelow<T>().First(thing => thing.Object.ActiveInTree && thing.Object.Name == name);
        AllUnitEquipmentsListIcon Icon(Func<AllUnitEquipmentsListIcon, bool> fits) => game.Play.Top!.Object.GetAllBelow<AllUnitEquipmentsListIcon>().First(fits);
        void Choose(string name) => Click(icon => icon.equipmentsInfo?.equipmentName == name);
        void Click(Func<AllUnitEquipmentsListIcon, bool> fits)
        {
            game.Host.Click(Icon(fits).Object);
            game.Play.Rest(0.6);
        }
        void Skill(string name)
        {
            game.Host.Click(game.Play.Top!.Object.GetAllBelow<AllUnitSkillSetIcon>().First(row => row.Object.ActiveInTree && SkillWords.Name(row.skillInfo) == name && row.Object.Name == "setIconPrefab").Object);
            game.Play.Rest(0.6);
        }
    }

    // The list that comes with the login names only the skills in use.
    [Fact]
    public void WhoChoosesASkillSeesAll()
    {
        using var game = new Game();
        game.Enter();
        var hero = Cached("圓");
        Assert.Equal(["光輪斬", "陽の加護"], hero.skillList.Select(SkillWords.Name));
        ViewService.Instance.AddModalView(new AllUnitChangeView.Context { selectCard = hero, viewState = AllUnitChangeView.ViewState.Skill });
        game.Until(() => game.Shown == "AllUnitChangeView", "the skills");
        game.Play.Rest(1);
        Assert.Contains(game.Play.Top!.Object.GetAllBelow<AllUnitSkillSetIcon>(), row => row.Object.ActiveInTree && SkillWords.Name(row.skillInfo) == "剣気の波");
    }

    [Fact]
    public void AnEffectLightsExactlyTheRunesThatMakeIt()
    {
        using var game = new Game();
        // Fire and wind in the weapon, wind once more in the armour.
        game.Server.Change(me =>
        {
            var hero = me.Roster.Heroes.First(hero => hero.Id == 10123001);
            foreach (var piece in me.Roster.Pieces.Where(piece => piece.Wearer == hero.Seq)) (piece.Level, piece.Runes) = (2, piece.Slot switch { 0 => [2002, 2006], 1 => [2006], _ => [] });
            me.Changed(hero.Seq);
            return true;
        });
        game.Enter();
        ViewService.Instance.AddModalView(new AllUnitChangeView.Context { selectCard = Cached("圓"), viewState = AllUnitChangeView.ViewState.Rune });
        game.Until(() => game.Shown == "AllUnitChangeView", "the runes");
        game.Play.Rest(1);
        game.TapAt<AllUnitRuneEffectsSet>(row => row.Object.ActiveInTree && row.effects?.handName == "火に風");
        var sets = game.Play.Top!.Object.GetAllBelow<AllunitRuneEquipmentsSet>().SelectMany(set => set.Placed).ToList();
        Assert.Equal([("2002", true), ("2006", true), ("2006", false)], sets.Select(placed => (placed.Rune.runeId, placed.Icon.CheckActiveFrame())));
    }
}
