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
            {"word":"レベル20まで育てましょう。\n昇級の品を集めましょう。","is_condition_1":true,"is_condition_2":false,"is_condition_3":true,"is_condition_4":false,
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
    static ViewContext AllUnitRuneView() => new AllUnitRuneView.Context { selectCard = Madoka };
}
