using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Net;

/// <summary>What the player had when a reply came that must wait. It tells whole amounts, and those grow old.</summary>
sealed class Purse
{
    static readonly (Func<int> Get, Action<int> Set)[] Kinds =
    [
        NetReciveItem.Totals[Coin], NetReciveItem.Totals[Food], NetReciveItem.Totals[Exploit], NetReciveItem.Totals[Fame],
        (() => Player.GetPoint(), amount => Player.UpdatePoint(amount)), (() => Player.GetP2EPoint(), amount => Player.UpdateP2EPoint(amount)),
        (() => Player.GetMilitaryCommand(), amount => Player.UpdateMilitaryCommand(amount)),
        (() => Tables.IsFullHP, isFull => Tables.IsFullHP = isFull), (() => Player.GetSoldierCount(), amount => Player.UpdateSoldierCount(amount)),
    ];

    readonly int[] _amounts = [.. Kinds.Select(kind => kind.Get())];

    /// <summary>The soldiers whom each hero leads.</summary>
    readonly Dictionary<double, int> _ranks = User.Hero.GetAllHero().ToDictionary(hero => hero.OwnerHeroID, hero => hero.SoldierCount);

    static DaoUdPlayer Player => User.Player;

    /// <summary>Lets a reply find what was there when it came, so that its spoils are right. Amounts that the server has told since then stay.</summary>
    /// <param name="later">those of replies that wait behind it</param>
    public void Relive(Action reply, IEnumerable<Purse> later)
    {
        var now = new Purse();
        var changed = Array.FindAll([.. Enumerable.Range(0, Kinds.Length)], kind => now._amounts[kind] != _amounts[kind]);
        Array.ForEach(changed, kind => Kinds[kind].Set(_amounts[kind]));
        reply();
        foreach (var purse in later)
        {
            for (var kind = 0; kind < Kinds.Length; kind++)
                if (purse._amounts[kind] == _amounts[kind])
                    purse._amounts[kind] = Kinds[kind].Get();
            foreach (var hero in User.Hero.GetAllHero())
                if (purse._ranks.GetValueOrDefault(hero.OwnerHeroID) == _ranks.GetValueOrDefault(hero.OwnerHeroID))
                    purse._ranks[hero.OwnerHeroID] = hero.SoldierCount;
        }
        Array.ForEach(changed, kind => Kinds[kind].Set(now._amounts[kind]));
        foreach (var (hero, soldiers) in now._ranks)
            if (soldiers != _ranks.GetValueOrDefault(hero))
                User.Hero.UpdateSoldierCount(hero, soldiers);
    }
}
