namespace Server.Calls;

/// <summary>A skill's sequence id is that of its hero, times ten, and its place.</summary>
internal sealed class Skill : CallGroup
{
    public object SetSkill(long seq, long skillSeq) => Set(seq, skillSeq, true);
    public object UnsetSkill(long seq, long skillSeq) => Set(seq, skillSeq, false);

    public object UnsetSkillAll(long seq)
    {
        var hero = Me.Hero(seq);
        hero.IdleSkills = [.. Cards.Skills(World.Heroes[hero.Id], hero)];
        Me.Changed(seq);
        return Cards.Card(Me, hero);
    }

    private object Set(long seq, long skillSeq, bool use)
    {
        var hero = Me.Hero(seq);
        var skills = Cards.Skills(World.Heroes[hero.Id], hero);
        if (skillSeq / 10 != seq || skillSeq % 10 >= skills.Length) throw new Refusal("the hero does not know it");
        var skill = skills[skillSeq % 10];
        if (use) hero.IdleSkills.Remove(skill);
        else hero.IdleSkills.Add(skill);
        Me.Changed(seq);
        return Cards.Card(Me, hero);
    }
}
