/*
 * Shows the arena's pages with invented replies: the entrance, the team with its gear, and a popup
 * that compares gear. Open sets the player's ID and brings up the window; OpenTeam calls it and
 * then moves to the team's page, where Turn can press the tabs. Heroes come from the shared User
 * state and are changed in place, so the steps affect one another.
 */
namespace Tamberlow.Kit;

/// <summary>The arena on a busy day, as the server would tell of it.</summary>
public sealed class ArenaSamples : Component
{
    /// <summary>
    /// Now is fixed, so the times in the records do not move with the clock.
    /// </summary>
    const double Own = 6, Now = 1_798_640_000_000;

    static readonly (string Name, int Hero)[] Rivals = [("Marsh King", 49), ("Hild", 32), ("Old Marcus", 4), ("Nerina Salt", 41), ("Niko of the Ferry", 21)];

    static readonly int[] Odds = [10, 8, 6, 4, 2];

    static NetReciveColosseum Replies => SMReceiveManager.GetInstance().netReciveColosseum;

    /// <summary>Opens it for a player with so many points; 0 is the first visit.</summary>
    public void Open(int points)
    {
        User.Player._player.OwnerPlayerID = Own;
        Object.Get<VMFullsizePopup>()!.OpenLargePopup((int)TabIdx.Arena);
        var isNew = points == 0;
        // A first visit gets three rivals and no records, any other five and six. In records 0 and
        // 3 the rival comes first and the player second; in the rest it is the other way round.
        // The names wrap with i % 5, so record 5 is the Marsh King's again.
        Replies.ScColosseumInfo(new()
        {
            { "C1", new NetObject { { "C1", new[] { points, 240, isNew ? 0 : 7, 10, isNew ? 0 : 252, isNew ? 512 : 12, 0, 0 } }, { "C2", false } } },
            { "C2", new NetArray(Rivals.Take(isNew ? 3 : 5)
                .Select((rival, i) =>
                    new NetObject { { "C1", 10.0 + i }, { "C2", rival.Name }, { "C3", rival.Hero }, { "C4", 38 + i * 2 }, { "C5", Odds[i] } })) },
            { "C3", new NetArray((isNew ? [] : (int[])[3, 8, 7, 9, 2, 6]).Select((code, i) => new NetObject
                {
                    { "R1", 1.0 + i }, { "R2", Now - i * 5_400_000 },
                    { "R3", i % 3 == 0 ? Rivals[i % 5].Name : "Octavia Rufa" }, { "R4", i % 3 == 0 ? 10 : Own },
                    { "R5", i % 3 == 0 ? "Octavia Rufa" : Rivals[i % 5].Name }, { "R6", i % 3 == 0 ? Own : 10 }, { "R7", code }, { "R8", 0 },
                })) },
        });
    }

    /// <summary>Opens the team's page with some gear in store, and some on the first hero.</summary>
    public void OpenTeam()
    {
        Open(180);
        var hero = User.Hero.GetAllActiveHeros()[0];
        // Written to the hero before the team's page opens, so the page starts with this gear.
        hero.EColosseumItemID = [14, 23, 0, -1, -1];
        Object.Get<VMFullsizePopup>()!.OpenLargePopup((int)TabIdx.ArenaTeam);
        int[] store = [11, 12, 22, 31, 43];
        // Kind 22 is third, so it becomes I1 23, I2 22 and I3 3; I3 runs 1, 2, 3, 1, 2.
        var gear = store.Select((kind, i) => new NetObject { { "I1", 1.0 + kind }, { "I2", kind }, { "I3", 1 + i % 3 } });
        Replies.ScColosseumHeroInfo(new() { { "C2", new NetArray(gear) } });
    }

    /// <summary>Shows another page of the team: 2 the line-up, 3 the talents.</summary>
    public void Turn(int page)
    {
        // At least five active heroes are needed, because the line-up reads index 4.
        var heroes = User.Hero.GetAllActiveHeros();
        heroes[0].ColoTried = [6, 2, 0];
        // Each formation gets the same heroes, with 0.0 in C5 and the fourth hero passed over.
        // Only formation 2 has C7 set to 1.
        Replies.ScColosseumFormationInfo(new() { { "C1", new NetArray(((int[])[1, 2, 3, 5, 6, 7, 8]).Select(formation => new NetObject
            {
                { "C1", formation }, { "C2", heroes[0].OwnerHeroID }, { "C3", heroes[1].OwnerHeroID }, { "C4", heroes[2].OwnerHeroID },
                { "C5", 0.0 }, { "C6", heroes[4].OwnerHeroID }, { "C7", formation == 2 ? 1 : 0 },
            })) } });
        ArenaEventDispatcher.GetInstance().OnArenaSettingRandomAction(heroes[0].OwnerHeroID);
        // The tab is found by name, so page 2 needs an object called ARENATabbtn2.
        PointerListener.Of(Object.FindBelow($"ARENATabbtn{page}")!).Click();
    }

    /// <summary>
    /// Hands the popup a new object instead of one of the user's heroes, so what OpenTeam put on
    /// the first hero plays no part.
    /// </summary>
    public static void Compare() =>
        ((VColosseumItemEquipPopup)BasePopup.CreatePopup("Prefabs/Popup/ArenaGearPopup.prefab")).Open(1, 22, new() { EColosseumItemID = [14, 0, 0, 0, 0] });
}
