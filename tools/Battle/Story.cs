/*
 * Writes a battle as text while it is played. Tell sets up the battle, and Introduce lists both
 * sides and hooks listeners to every unit, which has to come before Play so that no change goes
 * untold. Play then calls back: the moment Landed leads to TellOutcomes, any other to TellAction,
 * while the listeners write losses, healing and effects as they happen.
 */
namespace Tamberlow.Battles;

/// <summary>Tells a battle turn by turn.</summary>
public sealed class Story(GameDataManager game, Dictionary<string, string> words, TextWriter output)
{
    /// <summary>
    /// Indexed by battle.Result, so the order has to follow the result codes of Battle.
    /// </summary>
    static readonly string[] Outcomes = ["undecided", "the attackers win", "the defenders win", "nobody gives way"];

    public void Tell(BattleUserData player, VoGdBattleNPC army, int seed)
    {
        var battle = new Battle(game, BattleSide.Of(game, player, false), BattleSide.Of(game, army), seed);
        output.WriteLine($"{player.PlayerName}, level {player.PlayerLevel}, against {Word(army.Name)}, level {army.NPCLevel}; seed {seed}");
        Introduce("Attackers", battle.Attackers);
        Introduce("Defenders", battle.Defenders);

        var turn = 0;
        battle.Play(moment =>
        {
            if (moment == BattleMoment.Landed)
            {
                TellOutcomes(battle);
                return;
            }
            // The count here starts at 0, so the first action of turn 1 writes a heading and later
            // actions of that turn don't.
            if (battle.TurnCount != turn)
            {
                turn = battle.TurnCount;
                output.WriteLine($"\nTurn {turn}");
            }
            TellAction(battle);
        });
        output.WriteLine($"\nAfter {battle.TurnCount} turns {Outcomes[battle.Result]}: {battle.Attackers.Soldiers} of {battle.Attackers.Strength} soldiers against {battle.Defenders.Soldiers} of {battle.Defenders.Strength}. Code {battle.Code}, next seed {battle.Seed}.");
    }

    void Introduce(string title, BattleSide side)
    {
        output.WriteLine($"\n{title}");
        foreach (var unit in side.Units)
        {
            output.WriteLine($"  {unit.Index} {Name(unit)}, {unit.CurSolderCount} {Word(unit.heroSoldier.Name)}: {Word(unit.heroSkill?.Name ?? unit.heroSkillNormalAttack.Name)}");
            unit.HealthChanged += (cause, _, delta, _) =>
            {
                var change = delta < 0 ? $"loses {-delta}" : $"gets back {delta}";
                output.WriteLine($"    {Name(unit)} {change} ({cause.ToLowerInvariant()}), {unit.CurSolderCount} left{(unit.IsAlive ? "" : ": beaten")}");
            };
            unit.Effects.Changed += change =>
            {
                // With rounds left nothing is added. Without them the count decides: 2 gives "goes
                // on, 2 left" and 0 gives "ends, 0 left".
                var end = change.Rounds > 0 ? "" : change.Count > 0 ? " goes on" : " ends";
                output.WriteLine($"    {Name(unit)}: {change.Effect.Name}{end}, {change.Count} left");
            };
        }
    }

    void TellAction(Battle battle)
    {
        var unit = battle.AttNpc!;
        // The counterattack is asked first, so a blow that is also a spirit attack is told as
        // striking back.
        var how = battle.IsCounterAttack ? "strikes back with" : unit.IsSpiritAttack ? "has the spirit for" : "uses";
        var targets = battle.Targets.Count == 0 ? "nobody" : string.Join(", ", battle.Targets.Select(Name));
        output.WriteLine(
            $"  {Name(unit)} {how} {Word(battle.HeroSkill.Name)} on {targets}{(unit.NPCAttackStatus == NPCAttackStatus.AttackFail ? ", and fails" : "")}");
    }

    void TellOutcomes(Battle battle)
    {
        foreach (var unit in battle.Targets)
        {
            // Flags can stand together: a target with CounterAttack and Critical gets two lines,
            // in the order of Told, and one with none of the four gets no line.
            foreach (var (flag, text) in Told)
            {
                if (unit.NPCDefanceStatus.HasFlag(flag))
                    output.WriteLine($"    {Name(unit)} {text}");
            }
        }
    }

    static readonly (NPCDefanceStatus Flag, string Text)[] Told =
        [
            (NPCDefanceStatus.Miss, "is missed"), (NPCDefanceStatus.Resist, "resists"),
            (NPCDefanceStatus.CounterAttack, "looks for an opening"), (NPCDefanceStatus.Critical, "is hit hard"),
        ];

    /// <summary>
    /// Without a word for the hero, the kind of soldier and the index are used, so two units of one
    /// kind can be told apart.
    /// </summary>
    string Name(BattleUnit unit) => words.TryGetValue(unit.hero.Name, out var name) ? name : $"{Word(unit.heroSoldier.Name)} {unit.Index}";
    string Word(string key) => words.GetValueOrDefault(key, key);
}
