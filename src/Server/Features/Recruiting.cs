namespace Tamberlow.Server;

/// <summary>Heroes who look for a lord: ships bring others every six hours, or at once for gold.</summary>
public sealed class Recruiting : Feature
{
    /// <summary>How many are on the quay, and how many half hours they stay.</summary>
    const int Offers = 5, Stay = 12;

    public override Commands Commands => new()
    {
        { "Hero.SCOUTLIST", "HERO_SCOUTLIST", List },
        { "Hero.RECRUIT", "HERO_RECRUIT", Hire },
    };

    public override void HalfHours(World world, Player player, int count)
    {
        if (player.OffersUntil > world.Milliseconds || player.LevelOf(BuildingIdx.TrainingSchool1) < 1)
            return;
        Renew(world, player);
        player.Mark(world, Badge.Recruits);
    }

    /// <summary>Whoever had awakened does not come back.</summary>
    public static void Forget(Player player, Hero hero)
    {
        if (Tables.GetHeroData(hero.Kind)!.Weight == 0)
            player.Parted.Add(VoGdHero.WhoIs(hero.Kind));
    }

    static NetObject List(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        if (turn.Bool("H1"))
            player.Pay(Point, Tables.GetWorldConfig().ResetHeroScoutPoint);
        if (turn.Bool("H1") || player.OffersUntil <= world.Milliseconds)
            Renew(world, player);
        return new HeroOffers
        {
            Heroes = [.. player.Offers.Select(offer => new HeroOffer
            {
                Id = offer.Id, Kind = offer.Kind, SoldierKind = Tables.GetHeroData(offer.Kind)!.ESoldierID, IsNew = offer.IsNew,
            })],
            Left = (player.OffersUntil - world.Milliseconds) / 1000, Gold = player[Point], InAll = player.Heroes.Count + Candidates(player).Count,
        };
    }

    static NetObject Hire(Turn turn)
    {
        var player = turn.Player;
        var offer = player.Offers.Find(offer => offer.Id == turn.Data.GetLong("H1")) ?? throw new Refusal("ERROR_HERO_GONE");
        if (player.Heroes.Count >= player.HeroPlaces)
            throw new Refusal("ERROR_170006");
        player.Pay(Coin, Tables.GetHeroData(offer.Kind)!.GetRecruitPrice(player.Level, player.Heroes.Count));
        var hero = player.Recruit(offer.Kind);
        player.Muster(turn.World);
        player.Did(Deed.HeroesRecruited);
        turn.TellSoldiers();
        return new HeroHired { Offer = offer.Id, IsRecruited = 1, Left = player[Coin], Heroes = player.Heroes.Count, Hero = hero.ToWire(turn.World, player) };
    }

    /// <summary>Others come. One of them always asks for little, and one leads soldiers of the kind that the player has least of.</summary>
    static void Renew(World world, Player player)
    {
        player.OffersUntil = (world.HalfHour / Stay + 1) * Stay * World.HalfHourLength;
        player.Offers.Clear();
        var busy = StageBattles.Defenders(player);
        var candidates = Candidates(player).FindAll(row => !busy.Contains(row.idx));
        Invite(candidates.GroupBy(row => row.Grade).MinBy(grade => grade.Key));
        Invite(candidates.GroupBy(KindOf).MinBy(kind => player.Heroes.Count(hero => Tables.GetSolderData(hero.SoldierKind)!.ESoldierTypeID == kind.Key)));
        while (player.Offers.Count < Offers && candidates.Count > 0)
            Invite(candidates);

        void Invite(IEnumerable<VoGdHero>? some)
        {
            if (some is null)
                return;
            var hero = world.Dice.Pick([.. some], row => GetWeight(row, player.Title));
            candidates.Remove(hero);
            player.Offers.Add(new((long)player.NewId(), hero.idx, player.Met.Add(hero.idx)));
        }
    }

    static int KindOf(VoGdHero hero) => Tables.GetSolderData(hero.ESoldierID)!.ESoldierTypeID;

    /// <summary>The better a hero, the rarer; but a great name draws others.</summary>
    static int GetWeight(VoGdHero hero, int title) => hero.Weight + title * (hero.Grade - 1);

    /// <summary>Who may come: nobody who serves already, and nobody who was sent away awakened.</summary>
    static List<VoGdHero> Candidates(Player player) => Tables.GetHeroData().FindAll(row =>
        row.Weight > 0 && !player.Parted.Contains(row.idx) && !Serves(player, row.idx));

    /// <summary>Whether a hero is with the player already, awakened or not.</summary>
    public static bool Serves(Player player, int hero) => player.Heroes.Exists(other => VoGdHero.WhoIs(other.Kind) == VoGdHero.WhoIs(hero));
}

/// <summary>A hero on the quay.</summary>
/// <param name="IsNew">the player has never met this one</param>
public sealed record Offer(long Id, int Kind, bool IsNew);

public sealed partial class Player
{
    public List<Offer> Offers { get; set; } = [];

    /// <summary>When others take their place, in server time.</summary>
    public long OffersUntil { get; set; }

    /// <summary>Heroes who were ever on offer, and awakened ones who were sent away.</summary>
    public HashSet<int> Met { get; set; } = [];
    public HashSet<int> Parted { get; set; } = [];
}
