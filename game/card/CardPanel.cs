namespace Tarnesk;

/// <summary>
/// What a screen tells about one hero. Each panel places the parts it wants; the scene file of this name has the usual ones.
/// <code>public class CardGiftInfoPanel : CardPanel { protected override void OnSetup() { … } }</code>
/// </summary>
public class CardPanel : Component
{
    [Scene] protected Text? characterName, level, exp, soul;
    [Scene] JobIconManager? jobIcon;
    [Scene] ExpGuage? expGuage;
    [Scene] TrustGuage? trustGuage;
    [Scene] TribeSetIcon? tribeSetIcon;
    [Scene] SquadIcon? squadIcon;
    [Scene] SceneObject? mainIcon, leaderIcon, maxLevelIcon;
    [Scene] UICharacterUp? characterImage;
    [Scene] Text? maxHp, attack, mattack, defence, mdefence, critical, evasion;

    public Models.Card cardInfo { get; private set; }
    public UICharacterUp CharacterImage => characterImage;

    public void Setup(Models.Card card)
    {
        if (card == null)
        {
            Log.Info($"{Object.Name} has no card to show");
            return;
        }
        cardInfo = card;
        Metal.Show(card.bgType, Object);
        characterName?.Value = card.cardName;
        level?.Value = $"Lv.{card.level}";
        exp?.Value = card.LevelExp();
        soul?.Value = $"{card.soul} / {card.maxSoul}";
        jobIcon?.Setup(card);
        expGuage?.SetExpInfo(card.exp - card.startExp, card.nextExp - card.startExp);
        SetupTrust(card);
        tribeSetIcon?.SetTribeInfo($"{card.tribe}", $"{card.parentTribe1}", $"{card.parentTribe2}", $"{card.generation}");
        squadIcon?.ChangeTexture(card.deckIndex + 1);
        mainIcon?.Active = card.mainCard;
        leaderIcon?.Active = card.leader;
        maxLevelIcon?.Active = card.isLvMax;
        characterImage?.ShowHero(card);
        maxHp?.Value = $"{card.maxHp}";
        attack?.Value = $"{card.attack}";
        mattack?.Value = $"{card.mattack}";
        defence?.Value = $"{card.defense}";
        mdefence?.Value = $"{card.mdefense}";
        critical?.Value = $"{card.critical}%";
        evasion?.Value = $"{card.evasion}%";
        OnSetup();
    }

    protected virtual void OnSetup() { }

    public void SetupTrust(Models.Card card) =>
        trustGuage?.SetTrustInfo(card.trustLevel, card.trustExp - card.startTrustExp, card.nextTrustExp - card.startTrustExp);
}

public static class UICharacterUpExtensions
{
    /// <summary>With the glow that belongs to the rarity.</summary>
    public static void ShowHero(this UICharacterUp character, Models.Card card)
    {
        character.ShowCharacter(card.cardId, card.jobRank);
        if (card.rarity >= 3) character.PlayEffect(card.rarity >= 5 ? "rare" : "normal");
        else character.StopEffect();
    }

    /// <summary>Lets a screen that opens with a hero wait for the picture.</summary>
    public static Wait UntilLoaded(this UICharacterUp character) => Wait.Until(character.CheckLoad);
}
