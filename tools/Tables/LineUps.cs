namespace Tamberlow.Sheets;

/// <summary>How the computer's armies stand: on the stages, around the beasts of the raids, and in the harbours.</summary>
public static class LineUps
{
    /// <summary>What a mob's rage adds to each attack at a level, and what it lacks in armour.</summary>
    const double Rage = 11, Rags = 6;

    const int Places = 9, FirstRaidArmy = 7000, FirstHarbourArmy = 8000, ArmiesAHarbour = 50, LastPlainName = 5, FullLineUp = 5, FirstBeastSkill = 181;

    public const int RaidArmies = 6;

    /// <summary>Who leads an army beside plain captains.</summary>
    /// <param name="Strength">against a plain captain's army of the same numbers</param>
    public sealed record Leader(int Hero, int Soldier, int Skill, int Leadership, int Courage, int Wit, double Strength = 1);

    /// <summary>Armies of the great harbours: how many there are, and the levels of the first and the last.</summary>
    static readonly (int Count, int From, int To)[] Harbours =
        [(10, 24, 26), (10, 25, 28), (10, 27, 30), (20, 32, 36), (20, 36, 40), (20, 39, 43), (30, 43, 48), (30, 47, 54)];

    /// <summary>Sailors and those who guard the quays.</summary>
    static readonly RegionPlan Quays =
        new() { F = 8, M = 10, R = 9, S = 12, skill = 171, strength = 1.05f, shapes = "F.F.M.RCR FF..M.S.C M.MF..RCR FMF...C.S .F.M.MC.R FFF...SCR" };

    /// <summary>The armies around a region's beast; it comes itself with the last of them.</summary>
    /// <param name="place">where it lives, and they do too</param>
    public static IEnumerable<VoGdBattleNPC> Raid(RegionPlan region, int place, int level)
    {
        var beast = Soldiers.Beast(region.idx);
        Leader leader = new(Heroes.Captain(beast), beast, FirstBeastSkill - 1 + region.idx, 70, 70, 70, Strength: 1.1);
        return Enumerable.Range(1, RaidArmies).Select(number =>
        {
            var strength = region.beast * (0.9 + 0.02 * number);
            if (number == RaidArmies)
                return Make(RaidArmy(region.idx, number), $"RAID_{region.idx}_NAME", level, FullLineUp, strength, region, 0, number, leader);
            var known = LastPlainName + 1 - number;
            var army = Make(RaidArmy(region.idx, number), $"{Stages.Text(place, known)}_NAME", level, FullLineUp, strength, region, number, number);
            army.ImageName = region.Captain(place, known);
            return army;
        });
    }

    public static int RaidArmy(int region, int number) => FirstRaidArmy + region * 10 + number;

    public static IEnumerable<VoGdBattleNPC> Harbour(int harbour)
    {
        var (count, from, to) = Harbours[harbour - 1];
        int[] faces = [Quays.F, Quays.M, Quays.R, Quays.S];
        return Enumerable.Range(0, count).Select(i =>
        {
            var crew = i % faces.Length;
            var guards = Make(FirstHarbourArmy + harbour * ArmiesAHarbour + i, $"QUAY_{crew + 1}_NAME",
                from + (to - from) * i / count, FullLineUp, 1 + 0.004 * i, Quays, i, i / 3 + harbour);
            guards.ImageName = $"Unit_{faces[crew]:D3}";
            return guards;
        });
    }

    /// <summary>An army of so many leaders, the captain first, then the others from the front.</summary>
    /// <param name="number">which of the region's shapes</param>
    /// <param name="turn">troops take turns in their places</param>
    /// <param name="lord">who stands in the captain's place</param>
    /// <param name="wildness">
    /// from 0 for soldiers to 1 for a mob that strikes much harder and wears no armour. Against a mob a level more or less decides less:
    /// fewer battles are sure, and fewer are hopeless
    /// </param>
    public static VoGdBattleNPC Make(int id, string name, int level, int leaders, double strength,
        RegionPlan region, int number, int turn, Leader? lord = null, double wildness = 0)
    {
        strength *= region.strength * (lord?.Strength ?? 1) * FairPlayer.SeasonedAt(level);
        var stats = 45 + level / 2;
        var shape = region.Shape(number, turn);
        var places = Enumerable.Range(0, Places).Where(place => shape[place] != '.').OrderBy(place => shape[place] != 'C').Take(leaders).ToHashSet();
        return new()
        {
            idx = id, Name = name, ImageName = $"Unit_{lord?.Soldier ?? region.F:D3}", NPCLevel = level, ESoldierTitleID = Heroes.Rank(level),
            AddHp = (int)(strength * FairPlayer.AwakenedAt(level)
                * (Heroes.Soldiers(2, level) + Research.SoldiersAt(level) + Wares.SoldiersAt(level)) - Heroes.Soldiers(1, level)),
            AddNormalAttack = Attack(), AddSkillAttack = Attack(), AddMagicAttack = Attack(),
            AddNormalDefence = Defence(), AddSkillDefence = Defence(), AddMagicDefence = Defence(),
            ListBattleNPCInfo = [.. Enumerable.Range(0, Places).Select(place => places.Contains(place) ? Unit(shape[place]) : new())],
        };

        int Attack() =>
            (int)(Heroes.Attack + wildness * (Heroes.Attack + Rage * level)
                + (Wares.AttackAt(level) + Research.StrengthAt(level)) * FairPlayer.CareAt(level) * strength);
        int Defence() => (int)(Heroes.Defence - wildness * (Heroes.Defence + Rags * level) + (Wares.DefenceAt(level) + Research.StrengthAt(level)) * strength);

        VoGdBattleNPCInfo Unit(char troop)
        {
            var soldier = region.Troop(troop, turn);
            VoGdBattleNPCInfo unit = troop == 'C' && lord != null
                ? new()
                {
                    EHeroID = lord.Hero, ESoldierID = lord.Soldier, ESkillID = lord.Skill, DefaultLeaderShip = lord.Leadership, DefaultBrave = lord.Courage,
                    DefaultIntellect = lord.Wit,
                }
                : new()
                {
                    EHeroID = Heroes.Captain(soldier), ESoldierID = soldier, ESkillID = troop == 'C' ? region.skill : 0,
                    DefaultLeaderShip = stats, DefaultBrave = stats, DefaultIntellect = stats,
                };
            unit.AddLeaderShip = unit.AddBrave = unit.AddIntellect = FairPlayer.PractisedAt(level);
            return unit;
        }
    }
}
