using Tarnesk.Battle.Commands;
using Tarnesk.Models;

namespace Tarnesk.Battle.InnerCommands
{
    /// <summary>Makes out of one blow all that follows from it.</summary>
    public static class CommandDamage
    {
        public static Command Build(JsonDictionary raw)
        {
            int index = (int)raw["chara"];
            if ((int)raw["value"] <= 0)
            {
                var miss = new CommandSet([]);
                miss.Entry(new CommandUnitAvoid(raw));
                return CreateInterruptCommand(miss);
            }
            var hit = new CommandSet([]);
            hit.Entry(new CommandUnitDamage(raw));
            if (raw.GetObject("effect_name") != null) hit.Entry(CreateHitEffectCommand(raw));
            var all = CreateInterruptCommand(hit);
            bool isDeath = (bool)raw.GetObject("death");
            if (!isDeath && !(bool)raw.GetObject("stun")) return all;

            var fall = CreateInterruptCommand(new CommandAnimation(new() { { "animation_name", new("death") }, { "chara", new(index) } }));
            all.Entry(fall);
            var unit = BattleEngine.Instance.UnitManager.Get(index);
            if (!isDeath || unit.playDeathAnimation) return all;
            unit.playDeathAnimation = true;
            fall.Entry(new CommandErase(index));
            return all;
        }

        /// <summary>In a chain that does not hold up what comes next.</summary>
        public static CommandChain CreateInterruptCommand(Command command)
        {
            var chain = new CommandChain(new() { { "break_type", new(Command.BREAKTYPE_NONE) } });
            chain.Entry(command);
            return chain;
        }

        public static CommandEffect CreateHitEffectCommand(JsonDictionary raw) => new(new()
        {
            { "break_type", new(Command.BREAKTYPE_AUTO) },
            { "effect_type", new(raw.GetValue("effect_type", "unit")) },
            { "effect_name", raw["effect_name"] },
            { "blend_mode", new(raw.GetValue("blend_mode", "normal")) },
            { "chara", raw["chara"] },
            { "to", raw.GetObject("to") ?? raw["chara"] },
        });
    }

    public class CommandUnitDamage : Command
    {
        const float Frames = 6;

        readonly int value, soul, attributeBonus;
        readonly bool critical, isSpecial;
        readonly string attribute, soundName;
        readonly List<string> states, buffs, debuffs;
        readonly List<BattleSituationBuffDetail> stateDetails, buffDetails, debuffDetails;
        readonly int? drop;
        BattleUnit unit;

        public CommandUnitDamage(JsonDictionary raw) : base(raw)
        {
            (m_breakType, m_frameMax) = (BREAKTYPE_MANUAL, Frames);
            unit = engine.UnitManager.Get((int)raw["chara"]);
            value = (int)raw["value"];
            critical = (bool)raw.GetObject("critical");
            soul = (int)raw.GetObject("soul");
            isSpecial = (bool)raw.GetObject("is_special");
            attribute = raw.GetValue("attribute", "");
            attributeBonus = (int)raw.GetValue("attribute_bonus", 1);
            soundName = raw.GetValue("sound_name", "");
            drop = int.TryParse(raw.GetObject("drop")?.ToString(), CultureInfo.InvariantCulture, out int rarity) ? rarity : null;
            (states, stateDetails) = Read("states", "state_details");
            (buffs, buffDetails) = Read("buffs", "buff_details");
            (debuffs, debuffDetails) = Read("debuffs", "debuff_details");
            SpriteSheetService.Instance.AddLoadable(unit.model, "damage");
            EffectSpawner.Instance.PreLoad(EffectSpawner.Hits);

            (List<string>, List<BattleSituationBuffDetail>) Read(string names, string details) =>
                (raw.GetObject(names)?.collection.Texts(), raw.GetObject(details).Details());
        }

        protected override void OnInitialize()
        {
            DamageSpawner.Instance.SpawnDamage(unit, value, critical, isSpecial, attribute);
            if (BattleRules.CanPlayDyingVoice(unit.nowLife, unit.maxLife, value)) engine.Resources.LoadAndPlayVoice(unit.cardId, BattleRules.VoiceDying);
            else if (BattleRules.CanPlayDamageVoice()) engine.Resources.LoadAndPlayVoice(unit.cardId, BattleRules.VoiceDamage);
            if (attribute != "") EffectSpawner.Instance.SpawnHitEffect(unit.footPosition, attribute, attributeBonus);

            unit.CalcLife(-value);
            if (soul > 0)
            {
                unit.CalcSoul(-soul);
                EffectSpawner.Instance.SpawnSoulEffect(unit.footPosition);
                DamageSpawner.Instance.SpawnSoulDamage(unit.board.Position, 1);
            }
            if (states != null) unit.AddBadStates(states, stateDetails);
            if (buffs != null) unit.SetBuffs(buffs, buffDetails);
            if (debuffs != null) unit.SetDebuffs(debuffs, debuffDetails);
            unit.UpdateIndicator();

            unit.PlayMotion("damage", 0, false);
            unit.ChangeColor("red");
            unit.Shake(m_frameMax / BattleRules.BaseFps);
            engine.Resources.LoadAndPlaySound(soundName);
            DebugPanel.LogDamage(unit, value, critical, states);
            if (drop is not { } box) return;
            EffectSpawner.Instance.SpawnDropEffect(unit.footPosition, box);
            engine.AddBox(box);
        }

        protected override void OnDispose() => unit = null;
    }

    public class CommandUnitAvoid(JsonDictionary raw) : Command
    {
        readonly BattleUnit unit = engine.UnitManager.Get((int)raw["chara"]);

        protected override void OnInitialize()
        {
            DamageSpawner.Instance.SpawnAvoid(unit);
            if (BattleRules.CanPlayAvoidVoice()) engine.Resources.LoadAndPlayVoice(unit.cardId, BattleRules.VoiceAvoid);
            DebugPanel.LogAvoid(unit);
            Finish();
        }
    }

    /// <summary>Who has died fades away.</summary>
    public class CommandErase(int charaIndex) : Command
    {
        readonly int m_charaIndex = charaIndex;

        protected override void OnInitialize()
        {
            var unit = engine.UnitManager.Get(m_charaIndex);
            unit.FadeOut();
            if (unit.isLeft && CardHelper.IsEvil(unit.cardId)) EffectSpawner.Instance.SpawnDeadEffect(unit.footPosition);
            Finish();
        }
    }

    public class CommandDeathCutin(long cardId, long jobRank) : Command
    {
        protected override void OnInitialize() => UIEffectSpawner.Instance.SpawnKOEffect(cardId, jobRank, Finish);
    }

    public class RecoveryCommands : CommandSet
    {
        public RecoveryCommands(JsonDictionary raw) : base(raw)
        {
            Entry(new CommandRecovery(raw));
            if (raw.GetObject("effect_name") != null) Entry(new CommandEffect(CreateRecoveryHealJson(raw)));
        }

        public static JsonDictionary CreateRecoveryHealJson(JsonDictionary raw)
        {
            var effect = new JsonDictionary
            {
                { "break_type", new(raw.GetValue("break_type", Command.BREAKTYPE_AUTO)) },
                { "effect_type", new(raw.GetValue("effect_type", "unit")) },
                { "effect_name", raw["effect_name"] },
                { "blend_mode", new(raw.GetValue("blend_mode", "normal")) },
                { "chara", raw["chara"] },
            };
            if (raw.GetObject("to") is { } to) effect.Add("to", to);
            return effect;
        }
    }
}

namespace Tarnesk.Battle.Commands
{
    public class CommandRecovery : Command
    {
        readonly bool revive;
        readonly int value;
        readonly string soundName;
        readonly List<string> states, debuffs;
        readonly List<BattleSituationBuffDetail> badStateDetails, debuffDetails;
        BattleUnit unit;

        public CommandRecovery(JsonDictionary raw) : base(raw)
        {
            unit = engine.UnitManager.Get((int)raw["chara"]);
            revive = (bool)raw.GetObject("revive");
            value = (int)raw.GetObject("value");
            soundName = raw.GetValue("sound_name", "");
            (states, badStateDetails) = (raw.GetObject("states")?.collection.Texts(), raw.GetObject("state_details").Details());
            (debuffs, debuffDetails) = (raw.GetObject("debuffs")?.collection.Texts(), raw.GetObject("debuff_details").Details());
            // What is built after this may let it fall again.
            if (revive) unit.SimulateRevive();
        }

        protected override void OnInitialize()
        {
            if (revive) unit.Revive();
            if (states != null) unit.SetBadStates(states, badStateDetails);
            if (debuffs != null) unit.SetDebuffs(debuffs, debuffDetails);
            unit.CalcLife(value);
            if (value > 0)
            {
                DamageSpawner.Instance.SpawnRecovery(unit.board.Position, value);
                DebugPanel.LogRecovery(unit, value);
            }
            engine.Resources.LoadAndPlaySound(soundName);
            unit.UpdateIndicator();
            Finish();
        }

        protected override void OnDispose() => unit = null;
    }
}
