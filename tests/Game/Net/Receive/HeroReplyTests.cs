/*
 * Follows heroes from the tavern through hiring, training, awakening and dismissal by sending the
 * replies to Receive and reading User.Hero, along with the items, formations and notifications
 * that hang on a hero. Stored heroes are found by their owner id, such as 8, while the hero id,
 * such as 3, names a row of the table and can change on awakening. Tests that need a hero put him
 * in with HERO_LIST first.
 */
namespace Tamberlow.Game.Tests.Net;

public sealed class HeroReplyTests() : ReplyTests(
    SmallGame.Table("ehero.csv", new VoGdHero { idx = 3, SoldierCount = 20 }, new VoGdHero { idx = 4, SoldierCount = 30 }, new VoGdHero { idx = 1003 }))
{
    // No soldiers are sent for a guest; the 20 and 30 that the tavern test expects come from the
    // hero table.
    static NetObject Candidate(int heroId) => new() { { "1", 1L }, { "2", heroId }, { "3", 1 }, { "4", false } };

    static NetObject Progress(double ownerHeroId, int level, int seconds) => new()
    {
        { "H1", ownerHeroId }, { "H2", level }, { "H3", 5 }, { "H4", 10 }, { "H5", 1 }, { "H6", 0 }, { "H7", 0 }, { "H8", seconds }, { "H9", 0 },
    };

    [Fact]
    public void An_empty_tavern_list_keeps_the_guests()
    {
        NetObject Scouted(params int[] heroes) =>
            new() { { "S1", new NetArray(heroes.Select(Candidate)) }, { "S2", 60L }, { "S3", 9 }, { "S4", heroes.Length } };

        Receive("HERO_SCOUTLIST", Scouted(3, 4));
        // An empty list leaves guests 3 and 4 in place, whereas the filled one below replaces
        // them.
        Receive("HERO_SCOUTLIST", Scouted());
        Assert.Equal([20, 30], User.Hero.GetScoutedHero().Select(hero => hero.SoldierCount).Order());

        Receive("HERO_SCOUTLIST", Scouted(4));
        Assert.Equal([4], User.Hero.GetScoutedHero().Select(hero => hero.EHeroID));
    }

    [Theory]
    [InlineData(false, 60, 7)]
    [InlineData(true, 100, 60)]
    public void A_hero_is_hired_for_coin_or_for_an_item(bool paidWithItem, int coin, int items)
    {
        Player.UpdateCoin(100);
        User.Item.SetItem(new() { OwnerItemID = 5, EItemID = 1001, Count = 7 });
        User.Hero.AddScoutedHero(new() { EHeroID = 3 });
        // H3 is what is left of whatever was paid with: 60 coins without H7, or 60 pieces of the
        // item that H7 names. The other stock must stay as it was. The hero is sent as not
        // recruited, yet must be stored with IsRecruit 1.
        NetObject reply = new() { { "H1", 1L }, { "H2", 1 }, { "H3", 60 }, { "H4", 0 }, { "H5", 0 }, { "H6", Hero(8, 3, recruited: 0) } };
        if (paidWithItem)
            reply.Add("H7", 1001);

        Receive("HERO_RECRUIT", reply);

        Assert.Equal((coin, items), (Player.GetCoin(), User.Item.GetCount(1001)));
        Assert.Equal((3, 1), (User.Hero.GetHero(8)?.EHeroID, User.Hero.GetHero(8)?.IsRecruit));
        Assert.Empty(User.Hero.GetScoutedHero());
    }

    [Fact]
    public void A_dismissed_hero_leaves_gear_and_formation_behind()
    {
        Receive("HERO_LIST", new() { { "H1", new NetArray([Hero(8, 3), Hero(9, 4)]) } });
        User.Item.SetItem(new() { OwnerItemID = 5, EItemID = 1, OwnerHeroID = 8 });
        User.BattleFormation.AddBattlePreset(new() { OwnerBattlePresetID = 1, IsSelected = 1 });
        User.BattleFormation.SetOwnerHeroID(1, 8, 0);

        // Hero 8 wears an item and stands in the chosen formation. Dismissal must clear both
        // links, or they would point to a hero who is gone; the item itself stays, with owner 0.
        Receive("HERO_FIRE", new() { { "H1", Progress(8, 1, 0) }, { "H3", 0 } });

        Assert.Equal([9], User.Hero.GetAllActiveHeros().Select(hero => hero.OwnerHeroID));
        Assert.Equal((0, 1), (User.Item.GetItem(5d)?.OwnerHeroID, User.Hero.WaittingHeroCnt));
        Assert.DoesNotContain(8, User.BattleFormation.GetSelectedBattlePreset()!.ListHero);
    }

    [Fact]
    public void Training_is_counted_until_it_ends()
    {
        Receive("HERO_LIST", new() { { "H1", new NetArray([Hero(8, 3), Hero(9, 4)]) } });

        Receive("HERO_START", new()
        {
            { "Hr2_a", 8d }, { "Hr2_b", 1 }, { "Hr2_c", 2 }, { "Hr2_d", 5 }, { "Hr2_e", 6 }, { "Hr2_f", 600 }, { "Hr2_g", 7 },
        });
        Assert.Equal([8], User.Hero.GetTrainHero().Select(hero => hero.OwnerHeroID));
        Assert.Single(GameNotificationsManager.Instance.PendingNotifications);

        // The place in the numbers of H1 that holds the remaining training time; it must agree
        // with the order in which a hero is read.
        const int SecondsLeft = 20;
        var numbers = Hero(8, 3).GetInts("H1");
        numbers[SecondsLeft] = 500;
        // The text is fixed when the notification is made, so it can be checked after KeyTexts has
        // ended. A single one with the new text shows that the login replaced the old notification
        // instead of adding a second.
        using (new KeyTexts("NOTIFICATION_BODY_12")) // the next login speaks another language
            Receive("HERO_LIST", new() { { "H1", new NetArray([new() { { "H1", numbers }, { "H2", new[] { 8d } } }]) } });
        Assert.Equal("NOTIFICATION_BODY_12", Assert.Single(GameNotificationsManager.Instance.PendingNotifications).Body);

        // Awakening in the middle of training swaps hero 3 for 1003 under the same owner id.
        // HERO_END must still find him by that id, end the training and withdraw the notification.
        Receive("HERO_AWAKENING", new() { { "H1", Hero(8, 1003) } });
        Receive("HERO_END", new() { { "H1", Progress(8, 2, 0) } });
        Assert.Empty(User.Hero.GetTrainHero());
        Assert.Empty(GameNotificationsManager.Instance.PendingNotifications);
        Assert.Equal(2, User.Hero.GetHero(8)?.Level);
    }

    [Fact]
    public void A_hero_that_is_not_there_changes_only_the_account()
    {
        var told = 0;
        void Count() => told++;
        Events.ScResetStatEvent.Add(Count);

        // Hero 99 is not held. Points, exploit and free resets are taken over all the same, but
        // the event must not be raised.
        Receive("HERO_RESETSTAT", new() { { "H1", 11 }, { "H2", 12 }, { "H3", 99d }, { "H4", 1 }, { "H5", 1 }, { "H6", 1 }, { "H7", 2 } });

        Events.ScResetStatEvent.Remove(Count);
        Assert.Equal((11, 12, 2, 0), (Player.GetPoint(), Player.GetExploit(), Player.GetFreeResetHeroStat(), told));
    }

    /// <summary>The window can be closed before the answer comes.</summary>
    [Fact]
    public void Talents_that_were_paid_for_wait_for_the_hero_even_if_nobody_looks()
    {
        Receive("HERO_LIST", new() { { "H1", new NetArray([Hero(8, 3)]) } });
        // No listener is added here, so the flag has to be kept on the hero himself.
        Receive("HERO_RESETSTAT", new() { { "H1", 11 }, { "H2", 12 }, { "H3", 8d }, { "H4", 1 }, { "H5", 1 }, { "H6", 1 }, { "H7", 2 } });
        Assert.True(User.Hero.GetHero(8)!.WaittingResetStat);
    }

    [Fact]
    public void An_awakened_hero_is_one_and_the_same_everywhere()
    {
        Receive("HERO_AWAKENINGCOUNT", new() { { "H1", Hero(8, 3) }, { "H2", 1 }, { "H3", 2 }, { "H4", 3 } });

        // Without this check the next one would also pass if both lookups gave null.
        Assert.NotNull(User.Hero.GetHero(8));
        // Both stores must hold the same object, not an equal copy, so that a later change to the
        // hero is seen through either.
        Assert.Same(User.Hero.GetHero(8), User.Hero.GetAwakeHero(8));
    }
}
