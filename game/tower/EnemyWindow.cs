using Tarnesk.Models;

namespace Tarnesk;

/// <summary>One floor: who stands where, what the place does, and what there is to win.</summary>
public class EnemyWindow : Component
{
    static readonly Color Faded = new(0.65f, 0.65f, 0.65f);

    [Scene] SceneObject completeImage, campaignBadgeNormal, campaignBadgeSpecial;
    [Scene] SceneObject[] enemyObjects;
    [Scene] EnemyButton enemyTemplate;
    [Scene] Text windowTitle, effectDescriptionText;
    [Scene] SceneObject items, specialItems, specialItemBase;
    [Scene] ItemIconCommon itemTemplate, specialItem;

    /// <summary>The enemies may be unknown, and the floor, too.</summary>
    public void Setup(Monster monster, BattleTowerInfo floor)
    {
        bool isCleared = floor is { status: BattleTowerInfo.Constants.StatusClear };
        completeImage.Active = isCleared;
        windowTitle.Value = StrHelper.ConvertFormatStr("300425", floor?.towerNumber ?? monster?.towerNumber ?? 0);
        effectDescriptionText.Value = monster?.specialEffectDescription ?? "";
        effectDescriptionText.Color = isCleared ? Faded : Color.White;

        for (int i = 0; i < enemyObjects.Length; i++)
            foreach (var icon in Rows.Fill(enemyObjects[i], enemyTemplate, monster?.monsterList.FindAll(enemy => enemy.slot == i).Take(1), (icon, enemy) => icon.Setup(enemy))) icon.SetGrayOut(isCleared);

        var prizes = floor?.prizeList ?? [];
        bool isFeast = floor is { prizeCampaignFlg: 1 };
        campaignBadgeNormal.Active = Fill(items, itemTemplate, Models.Prize.Constants.PrizeTypeNormal) && isFeast;
        specialItemBase.Active = Fill(specialItems, specialItem, Models.Prize.Constants.PrizeTypeSpecial);
        campaignBadgeSpecial.Active = isFeast;

        bool Fill(SceneObject parent, ItemIconCommon template, long type)
        {
            var icons = Rows.Fill(parent, template, prizes.FindAll(prize => prize.prizeType == type), (icon, prize) => icon.Show(Prize.Of(prize)));
            foreach (var icon in icons) icon.ChangeGrayMode(isCleared);
            return icons.Count > 0;
        }
    }
}

/// <summary>All that is known of the enemies of a floor.</summary>
public class BattleTowerEnemyPopUp : ViewBase
{
    public class Context : ViewContext
    {
        public BattleTowerTop info;
        public long showingBattleTowerId;
    }

    [Scene] Button closeutton;
    [Scene] SceneObject fields;
    [Scene] BattleTowerEnemyField enemyField;
    [Scene] Text titleText;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        closeutton.Clicked += RemoveSelf;
        var floor = context.info?.towerList.Find(floor => floor.battleTowerId == context.showingBattleTowerId);
        var monster = floor?.monster ?? context.info?.monster;
        titleText.Value = StrHelper.ConvertFormatStr("300425", floor?.towerNumber ?? monster?.towerNumber ?? 0);
        Rows.Fill(fields, enemyField, monster?.monsterList.OrderBy(enemy => enemy.slot), (field, enemy) => field.Setup(enemy));
        yield break;
    }
}

public class BattleTowerEnemyField : Component
{
    [Scene] EnemyButton icon;
    [Scene] Text charaNameText, hpText;
    [Scene] AllUnitAttributeIconSet attack;
    /// <summary>What they are safe from, element by element.</summary>
    [Scene] Text[] defenceTexts;

    public void Setup(MonstorCard info)
    {
        icon.Setup(info);
        charaNameText.Value = info.cardName;
        hpText.Value = $"{info.hp}/{info.maxHp}";
        attack.Setup(AllUnitComponet.GetAttackAttribute(info));
        for (int i = 0; i < defenceTexts.Length; i++) defenceTexts[i].Value = $"{AllUnitComponet.Defence(info, i)}";
    }
}
