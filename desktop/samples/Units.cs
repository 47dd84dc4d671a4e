using Tarnesk;
using Tarnesk.Models;

namespace Desktop;

static partial class Samples
{
    static ViewContext AllUnitInfoView() => new AllUnitInfoView.Context
    {
        selectCardSeq = Madoka.cardSeqId, subButtonEnable = true, closeType = Tarnesk.AllUnitInfoView.CloseButtonType.List, bgType = Tarnesk.AllUnitInfoView.BackgroundType.Image,
        calbackWindow = Tarnesk.AllUnitInfoView.CallWindowType.AllUnit,
    };

    static ViewContext AllUnitClassUpFailedView() => new AllUnitClassUpFailedView.Context
    {
        card = Madoka,
        condition = new(Json.Deserialize("""
            {"word":"レベル20まで、あと6です。\n昇級の品は昇級の社（水・金・日）と商店にあります。","is_condition_1":true,"is_condition_2":false,"is_condition_3":true,"is_condition_4":false,
             "class_item_icon_id":1010,"class_item_name":"昇級の巻物","class_item_quantity":0,"class_item_need_quantity":1,
             "chaos_law_item_icon_id":1013,"chaos_law_item_name":"秩序の鈴","chaos_law_item_quantity":2,"chaos_law_item_need_quantity":1}
            """).dictionary),
    };

    static ViewContext AllUnitChangeView() => new AllUnitChangeView.Context { selectCard = Madoka, cardAll = Box.cards, viewState = Tarnesk.AllUnitChangeView.ViewState.Equipment };

    static ViewContext AllUnitChangeEquipmentView()
    {
        var (one, other) = (Box.cards[0], Box.cards[1]);
        return new AllUnitChangeEquipmentView.Context { cardInfo = one, otherCardInfo = other, equipmentsInfo = one.equipmentList[1], otherEquipmentsInfo = other.equipmentList[1] };
    }

    static ViewContext AllUnitSkillView() => new AllUnitSkillView.Context { selectCard = Madoka };
    static ViewContext AllUnitEquipmentView() => new AllUnitEquipmentView.Context { selectCard = Madoka };

    // Her gear bears runes that do something together.
    static ViewContext AllUnitRuneView(QuickStart game)
    {
        var hero = Madoka.cardSeqId;
        game.Server.Change(me =>
        {
            foreach (var (i, piece) in me.Roster.Pieces.Where(piece => $"{piece.Wearer}" == $"{hero}").OrderBy(piece => piece.Slot).Index())
                (piece.Level, piece.Runes) = (3, i switch { 0 => [2002, 2006], 1 => [2005, 2004, 1001], _ => [2008] });
            return 0;
        });
        return new AllUnitRuneView.Context { selectCard = new(game.Ask(Tarnesk.Commands.CardBox.GetCard(hero)).dictionary) };
    }

    // ---- growth

    static ViewContext SynthesisView() => new SynthesisView.Context { cardInfo = Madoka };
    // Some are chosen, and the pointer rests on one of them.
    static void SynthesisViewMoment(QuickStart game)
    {
        game.Rest();
        foreach (var icon in game.Top!.Object.GetAllBelow<CardIcon2>().Where(icon => icon.IsActive).Take(2).ToList()) game.Host.Click(icon.Object);
        var chosen = game.Top!.Object.GetAllBelow<CardSaleFrame>().Last(frame => frame.cardInfo != null).Object;
        game.Host.World.Pointer.Hovers = true;
        game.Host.World.Pointer.Move(System.Numerics.Vector2.Transform(chosen.Rect.Center, chosen.WorldMatrix));
        game.Host.Run(0.3);
    }

    static ViewContext SynthesisCheckView() => new SynthesisCheckView.Context { cardInfo = Madoka, exp = 2400, cost = 900, saleCardList = [.. Box.cards.Where(card => card.May(Duty.Leave)).Take(4), .. Box.crows.Take(3)] };
    static ViewContext ClassUpView() => new ClassUpView.Context { cardInfo = Madoka, cardBoxAll = Box };
    static ViewContext RarityUpView() => new RarityUpView.Context { cardInfo = Madoka, cardBoxAll = Box };
    static ViewContext RarityUpCheckView() => new RarityUpCheckView.Context { beforeCardInfo = Madoka, afterCardInfo = Madoka };
    static ViewContext UpperLevelView() => new UpperLevelView.Context { cardInfo = Box.cards.MaxBy(card => card.level)!, cardBoxAll = Box };
    // With a hero of the same name, who is chosen.
    static void UpperLevelViewMoment(QuickStart game)
    {
        game.Rest(1);
        game.Host.Click("selectCardButton");
        game.Until(() => game.Shown == "UpperLevelEffectCharaSelectView", "the choice");
        game.Rest(0.5);
        game.Host.Click(game.Top!.Object.GetAllBelow<CardIcon2>().First(icon => icon.IsActive).Object);
        game.Host.Click(game.Top!.Object.Find("okButton")!);
        game.Rest();
    }

    static ViewContext UpperLevelCheckView() => new UpperLevelCheckView.Context { beforeCardInfo = Madoka, afterCardInfo = Madoka };
    static ViewContext UpperLevelEffectCharaSelectView() => new UpperLevelEffectCharaSelectView.Context { cardList = [.. Box.cards.Take(8)], cardName = "圓" };

    static Card Promoted
    {
        get
        {
            var card = Madoka;
            (card.jobRank, card.jobType) = (2, 2);
            return card;
        }
    }

    static ViewContext ClassUpEffectView() => new ClassUpEffectView.Context { beforeCardInfo = Madoka, afterCardInfo = Promoted, message = "剣豪の名を、今日から。" };
    static ViewContext RarityUpEffectView() => new RarityUpEffectView.Context { beforeCardInfo = Madoka, afterCardInfo = Promoted };
    static ViewContext UpperLevelEffectView() => new UpperLevelEffectView.Context { beforeCardInfo = Madoka, afterCardInfo = Promoted };
    static ViewContext ClassUpResultView() => new ClassUpResultView.Context { beforeCardInfo = Madoka, cardInfo = Promoted, classUpInfo = new(Json.Deserialize("""{"diff":{"max_hp":12,"str":6,"vit":3}}""").dictionary) };
    static ViewContext RarityUpResultView() => new RarityUpResultView.Context { beforeCardInfo = Madoka, cardInfo = Promoted, rarityUpInfo = new(Json.Deserialize("""{"diff":{"max_hp":12}}""").dictionary) };
    static ViewContext UpperLevelResultView() => new UpperLevelResultView.Context { beforeCardInfo = Madoka, cardInfo = Promoted };

    static Synthesize Fed => new(Json.Deserialize("""{"diff":{"exp":900,"level":2,"max_hp":9,"str":4,"vit":2,"skills":[{"skill_seq_id":1,"level":1},{"skill_seq_id":2,"release_status":1}]}}""").dictionary) { card = Madoka };
    static ViewContext SynthesisEffectView() => new SynthesisEffectView.Context { baseCard = Madoka, synthesizeInfo = Fed };
    static ViewContext SynthesisResultView() => new SynthesisResultView.Context { baseCard = Madoka, synthesize = Fed };
}
