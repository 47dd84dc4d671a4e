namespace Tarnesk;

/// <summary>A member who may be made the leader by a tap.</summary>
public class CardForChangeLeader : CardIconBase
{
    [Scene] SceneObject leaderIcon, selectedIcon;
    [Scene] Text soulText, experienceText;
    [Scene] ExpGuage expGuage;

    /// <summary>With the place of the member in the deck. The leader's own tap tells nothing.</summary>
    public event Action<long> eventClick;
    public void SetClickEvent(Action<long> eventClick) => this.eventClick = eventClick;

    protected override void Created()
    {
        base.Created();
        Clicked += card => { if (!card.leader) eventClick?.Invoke(card.slot); };
    }

    protected override void OnSetupCard()
    {
        SetLeaderIcon(cardInfo.leader);
        soulText.Value = $"{StrHelper.ConvertStr("300584")}{cardInfo.soul}/{cardInfo.maxSoul}";
        experienceText.Value = $"{cardInfo.exp - cardInfo.startExp}";
        expGuage.SetExpInfo(cardInfo.exp - cardInfo.startExp, cardInfo.nextExp - cardInfo.startExp);
    }

    public void SetLeaderIcon(bool isLeader) => leaderIcon.Active = selectedIcon.Active = isLeader;
}

/// <summary>A member and the special skill they bring into battle.</summary>
public class CardForSpecialSkills : CardIconBase
{
    const float NameHeight = 30;

    [Scene] Image specialSkillNameIcon;
    [Scene] Text specialSkillDescription, specialSkillPoint;
    [Scene] TribeSetIcon tribeIcon;

    protected override void OnSetupCard()
    {
        var skill = MasterService.Instance.Get<Queries.SpecialSkills>().rows.Find(row => row.specialSkillId == cardInfo.specialSkillId);
        specialSkillNameIcon.Object.Active = specialSkillDescription.Object.Active = specialSkillPoint.Object.Active = tribeIcon.Object.Active = skill != null;
        if (skill == null) return;
        specialSkillNameIcon.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetSpecialSkillNameSPath(cardInfo.specialSkillId));
        specialSkillNameIcon.Enabled = specialSkillNameIcon.Sprite != null;
        if (specialSkillNameIcon.Sprite is { } name) specialSkillNameIcon.Object.Size = name.Size * (NameHeight / name.Size.Y);
        specialSkillDescription.Value = skill.description;
        specialSkillPoint.Value = $"{skill.specialSkillPoint}";
        tribeIcon.SetTribeInfo($"{skill.tribe}", $"{skill.parent1Tribe}", $"{skill.parent2Tribe}", $"{cardInfo.generation}");
    }
}
