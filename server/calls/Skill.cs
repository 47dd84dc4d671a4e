namespace Server.Calls;

/// <summary>A skill's sequence id is that of its hero, times ten, and its place. One active and one passive are in use at a time.</summary>
sealed class Skill : CallGroup
{
    public object SetSkill(long seq, long skillSeq) => Set(seq, skillSeq, true);
    public object UnsetSkill(long seq, long skillSeq) => Set(seq, skillSeq, false);

    public object UnsetSkillAll(long seq)
    {
        var hero = Me.Hero(seq);
        (hero.Active, hero.Passive) = (0, 0);
        Me.Changed(seq);
        return Cards.Card(Me, hero);
    }

    object Set(long seq, long skillSeq, bool use)
    {
        var hero = Me.Hero(seq);
        var skills = Skills.All(World, hero);
        if (skillSeq / 10 != seq || skillSeq % 10 >= skills.Count) throw new Refusal("the hero does not know it");
        var (skill, lesson) = skills[(int)(skillSeq % 10)];
        if (use && lesson?.IsMet(World.Heroes[hero.Id], hero) == false) throw new Refusal("the hero has not learned it yet");
        // A call that comes twice takes nothing else off.
        if (use || Skills.IsSet(World, hero, skill))
        {
            if (skill.IsPassive) hero.Passive = use ? skill.Id : 0;
            else hero.Active = use ? skill.Id : 0;
        }
        Me.Changed(seq);
        return Cards.Card(Me, hero);
    }
}
