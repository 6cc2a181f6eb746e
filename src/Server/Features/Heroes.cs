namespace Tamberlow.Server;

/// <summary>The player's heroes and their line-ups.</summary>
public sealed class Heroes : Feature
{
    const int FirstFormation = 1, FirstPlaces = 3;

    /// <summary>Who joins a new player, by the type that was chosen (from 1).</summary>
    public static readonly int[] First = [397, 398, 400, 396];

    public override void Begin(World world, Player player)
    {
        player.HeroSlots = FirstPlaces;
        var hero = player.Recruit(First[player.HeroType - 1]);
        player.LineUps.Add(new() { Id = player.NewId(), Number = 1 });
        player.SelectedLineUp = 1;
        player.LineUp.Heroes[Tables.GetBattleFormationData(FirstFormation)!.OpenSlotIndecies[0] - 1] = hero.Id;
        player.Muster(world);
    }

    public override void Describe(World world, Player player, NetObject snapshot)
    {
        snapshot.Add("OwnerHero", new NetArray(player.Heroes.Select(hero => hero.ToWire())));
        snapshot.Add("OwnerBattleFormation", new NetArray(Tables.GetBattleFormationData()
            .Where(row => row.idx == FirstFormation || player.Research[row.EResearchID] > 0)
            .Select(row => Formation(player, row))));
        snapshot.Add("OwnerBattleFormationPreset", new NetArray(player.LineUps.Select(preset => preset.ToWire(preset == player.LineUp))));
    }

    /// <summary>A formation that the player has learned.</summary>
    public static NetObject Formation(Player player, VoGdBattleFormaion row) => new()
    {
        { "B6", player.Id * 100 + row.idx }, { "B7", row.idx }, { "B8", player.Research[row.EResearchID] },
    };
}

public sealed partial class Player
{
    /// <summary>The kind of hero that the player began with, 1 to 4.</summary>
    public int HeroType { get; set; }

    /// <summary>How many heroes there is room for, without what a title adds.</summary>
    public int HeroSlots { get; set; }
}
