namespace Tamberlow.Server;

/// <summary>The mailbox: what the clerk writes, the gifts that come with it, battle reports, and what players write to each other.</summary>
public sealed class Letters : Feature
{
    const int MostReports = 50, DaysKept = 30, AdvertisementLetter = 7, MostInARow = 20, Rest = 600_000;
    const long Day = 86_400_000;

    /// <summary>The pages of the mailbox, by the numbers that a game knows them by.</summary>
    enum Box { Clerk = 0, Players = 1, Reports = 2 }

    public override Commands Commands => new()
    {
        { "Mail.RECEIVELIST", "MAIL_RECEIVELIST", List },
        { "Mail.SENDLIST", "MAIL_SENDLIST", ListCopies },
        { "Mail.READ", "MAIL_READ", Read },
        { "Mail.DELETE", "MAIL_DELETE", ThrowAway },
        { "Mail.SEND", "MAIL_SEND", Send },
        { "Mail.REWARD", "MAIL_REWARD", Take },
        { "Mail.REPLAY", "MAIL_REPLAY", Show },
        { "Player.REWARD_AD", "PLAYER_REWARD_AD", Listen },
    };

    /// <summary>The clerk writes to a player.</summary>
    /// <param name="details">the names and numbers that the text of this kind asks for</param>
    /// <param name="gifts">waits in the letter until the player takes it</param>
    public static Letter Write(World world, Player to, LetterKind kind, string[] details, params List<Gift> gifts) =>
        Deliver(world, to, new() { Kind = kind, Details = details, Gifts = gifts, Ends = EndOf(world, kind) });

    /// <summary>Tells a player of a battle. The same <paramref name="battle"/> can be told to both sides.</summary>
    /// <param name="names">attacker and defender; where there are spoils, also coin, food and laurels with commas between them</param>
    public static void Report(World world, Player to, LetterKind kind, string[] names, Replay battle)
    {
        Deliver(world, to, new() { Kind = kind, Details = names, Battle = battle.Id, Ends = EndOf(world, kind) });
        foreach (var old in Of(world, to, letter => letter.Battle > 0).Skip(MostReports))
            Remove(world, old);
    }

    /// <summary>Keeps a battle that was fought, so that letters can show it.</summary>
    /// <param name="attackers">as they were when it began, like the defenders</param>
    /// <param name="seed">where its chance began</param>
    /// <param name="prize">what it was fought for, where the field shows it</param>
    public static Replay Keep(World world, BattleUserData attackers, BattleUserData defenders, Battle battle, int seed, string? prize = null) =>
        world.Add(Replay.Of(world.Replays.NextId, new BattleOfLetter
        {
            Attackers = ArmyState.Of(attackers), Defenders = ArmyState.Of(defenders), Result = battle.Code, AttackersLeft = battle.Attackers.Survivors,
            DefendersLeft = battle.Defenders.Survivors, Seed = seed, Attacker = attackers.OwnerPlayerID, Defender = defenders.OwnerPlayerID,
            Prize = prize, IsWinter = world.Season == (int)SeasonIdx.Winter ? 1 : 0,
        }));

    public override void Begin(World world, Player player) => player.LevelAnnounced = player.Level;

    public override void End(World world, Player player)
    {
        foreach (var letter in world.Letters.Where(letter => letter.Owner == player.Id).ToList())
            Remove(world, letter);
    }

    /// <summary>What was bought is kept until it was taken, and then no longer than other letters: some of it comes every morning.</summary>
    public override void NewDay(World world, Player player)
    {
        if (!player.IsComputer)
            foreach (var letter in world.Letters.Where(letter => letter.Owner == player.Id
                && (!IsKept(world, letter) || letter is { Ends: 0, IsTaken: true } && letter.Sent + DaysKept * Day <= world.Milliseconds)).ToList())
                Remove(world, letter);
    }

    /// <summary>The clerk keeps what the bag had no room for, and tells what each level brings.</summary>
    public override void Notice(World world, Player player)
    {
        foreach (var things in player.LeftOver.Chunk(Letter.MostGifts))
            Write(world, player, LetterKind.KeptThings, [], [.. things]);
        player.LeftOver.Clear();
        if (player.LevelAnnounced == 0) // from before there were letters
            player.LevelAnnounced = player.Level;
        while (player.LevelAnnounced < player.Level)
        {
            player.LevelAnnounced++;
            var level = player.LevelAnnounced;
            if (Tables.GetBuildingsUnlocked(level).Count > 0)
                TellLevel(world, player, LetterKind.NewBuildings, $"{level}");
            if (Tables.GetUnlockedFeaturesList(level).Count > 0)
                TellLevel(world, player, LetterKind.NewFeatures, $"{level}");
        }
    }

    /// <summary>Whoever rises quickly finds one letter about all that he has not read, from the first of those levels on.</summary>
    static void TellLevel(World world, Player player, LetterKind kind, string level)
    {
        var first = level;
        foreach (var unread in Of(world, player, letter => letter.Kind == kind && !letter.IsRead))
        {
            first = unread.Details[^1];
            Remove(world, unread);
        }
        Write(world, player, kind, first == level ? [level] : [level, first]);
    }

    static Letter Deliver(World world, Player to, Letter letter)
    {
        letter.Id = world.Letters.NextId;
        letter.Owner = to.Id;
        letter.Sent = world.Milliseconds;
        if (!letter.IsCopy)
        {
            world.Touch(to).Mark(world, BoxOf(letter) switch { Box.Clerk => Badge.Letters, Box.Players => Badge.Friends, _ => Badge.Battles });
            to.Notify(world, Notices.Mail);
        }
        return world.Add(letter);
    }

    /// <summary>What was bought waits for good.</summary>
    static long EndOf(World world, LetterKind kind)
    {
        var days = kind switch
        {
            LetterKind.Purchase or LetterKind.PackageDelivery or LetterKind.PassRewards => 0,
            LetterKind.KeptThings => Tables.GetWorldConfig().ItemStorageTime,
            _ => DaysKept,
        };
        return days > 0 ? world.Milliseconds + days * Day : 0;
    }

    static void Remove(World world, Letter letter)
    {
        world.Remove(letter);
        if (!world.Letters.Any(other => other.Battle == letter.Battle) && world.Replays.Find(letter.Battle) is { } replay)
            world.Remove(replay);
    }

    static bool IsKept(World world, Letter letter) => letter.Ends == 0 || letter.Ends > world.Milliseconds;

    static Box BoxOf(Letter letter) =>
        letter.Battle > 0 ? Box.Reports
        : letter.Kind is LetterKind.Personal or LetterKind.ToGuild or LetterKind.GuildAccepts or LetterKind.GuildDeclines ? Box.Players
        : Box.Clerk;

    /// <summary>A player's letters, the newest first.</summary>
    static List<Letter> Of(World world, Player player, Predicate<Letter> wanted) =>
        [.. world.Letters.Where(letter => letter.Owner == player.Id && IsKept(world, letter) && wanted(letter)).OrderByDescending(letter => letter.Id)];

    static Letter Find(Turn turn, double id) =>
        turn.World.Letters.Find(id) is { } letter && letter.Owner == turn.Player.Id && IsKept(turn.World, letter)
        ? turn.World.Touch(letter) : throw new Refusal();

    static NetObject List(Turn turn)
    {
        var wanted = turn.Read<ListLetters>();
        var letters = Of(turn.World, turn.Player, letter => !letter.IsCopy && BoxOf(letter) == (Box)wanted.Box);
        var page = wanted.Box == (int)Box.Reports ? letters : Page(letters, wanted.Page);
        return new LettersListed { Letters = [.. page.Select(letter => letter.ToWire())], Count = letters.Count, Box = wanted.Box };
    }

    static NetObject ListCopies(Turn turn)
    {
        var letters = Of(turn.World, turn.Player, letter => letter.IsCopy);
        return new LettersListed { Letters = [.. Page(letters, turn.Int("M1")).Select(letter => letter.ToWire())], Count = letters.Count };
    }

    static IEnumerable<Letter> Page(List<Letter> letters, int page) => letters.Skip(page * MailRules.PageSize).Take(MailRules.PageSize);

    static NetObject Read(Turn turn)
    {
        var letter = Find(turn, turn.Double("M1"));
        letter.IsRead = true;
        return new() { { "M1", letter.Id } };
    }

    static NetObject ThrowAway(Turn turn)
    {
        var claim = turn.Read<ThrowLetterAway>();
        var letter = Find(turn, claim.Letter);
        if (letter.HasOpenGift)
            throw new Refusal();
        Remove(turn.World, letter);
        return new LetterGone { Letter = letter.Id, Box = claim.Box, Next = [] };
    }

    static NetObject Send(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var draft = turn.Read<SendLetter>();
        var title = Words(draft.Title, Tables.GetWorldConfig().MaxLengthMailTitle, "UI_MAIL_SEND_TIPS3", "UI_MAIL_SEND_TIPS8");
        var text = Words(draft.Text, Tables.GetWorldConfig().MaxLengthMailContent, "UI_MAIL_SEND_TIPS2", "UI_MAIL_SEND_TIPS4");
        var (readers, to) = draft.ToGuild ? Guild() : Reader();
        if (world.Letters.Where(letter => letter.From == player.Name && world.Milliseconds - letter.Sent < Rest)
            .CountBy(letter => letter.Owner).Any(box => box.Value >= MostInARow))
            throw new Refusal("UI_MAIL_SEND_TIPS10");
        foreach (var reader in readers.Where(reader => !reader.IsComputer))
            Deliver(world, reader, Written(draft.ToGuild ? LetterKind.ToGuild : LetterKind.Personal));
        var copy = Written(draft.ToGuild ? LetterKind.GuildCopy : LetterKind.Personal);
        copy.IsCopy = true;
        return new() { { "M1", Deliver(world, player, copy).ToWire() } };

        Letter Written(LetterKind kind) => new() { Kind = kind, From = player.Name, To = to, Title = title, Text = text };

        static string Words(string said, int longest, string none, string tooLong) =>
            Turn.Said(said, longest, tooLong) is { Length: > 0 } words ? words : throw new Refusal(none);

        (IEnumerable<Player>, string) Guild() => player.Guild > 0
            ? (world.Players.Where(other => other.Guild == player.Guild && other != player).ToList(), world.Guilds.Find(player.Guild)!.Name)
            : throw new Refusal("ERROR_20013");

        (IEnumerable<Player>, string) Reader()
        {
            var reader = world.FindPlayer(draft.To) ?? throw new Refusal("UI_MAIL_SEND_TIPS9");
            if (reader == player)
                throw new Refusal("UI_MAIL_SEND_TIPS7");
            if (reader.IsComputer) // who writes to them shall not wait for an answer
                Write(world, player, LetterKind.LetterRead, [reader.Name]);
            return ([reader], reader.Name);
        }
    }

    /// <summary>
    /// Hands out the gifts of one letter, or of all. A letter whose things do not fit into the bag keeps all that it has, and
    /// the player is told that some do.
    /// </summary>
    static NetObject Take(Turn turn)
    {
        var player = turn.Player;
        var wanted = turn.Read<TakeGifts>();
        var letters = wanted.All ? Of(turn.World, player, letter => letter.HasOpenGift) : [.. wanted.Letters.Distinct().Select(id => Find(turn, id))];
        if (letters.Exists(letter => !letter.HasOpenGift))
            throw new Refusal();
        List<Reward> gifts = [];
        foreach (var letter in letters.Where(letter => player.HasRoomFor(letter.Gifts)))
        {
            turn.World.Touch(letter).IsTaken = letter.IsRead = true;
            gifts.AddRange(letter.Gifts.Select(gift => player.Give(gift.Kind, gift.Id, gift.Amount)));
        }
        return new GiftsTaken { IsBagFull = letters.Exists(letter => letter.HasOpenGift), Gifts = [.. gifts] };
    }

    /// <summary>A battle can be watched by those to whom a letter tells of it.</summary>
    static NetObject Show(Turn turn)
    {
        if (turn.Double("M1") is not (> 0 and var id) || Of(turn.World, turn.Player, letter => letter.Battle == id).Count == 0
            || turn.World.Replays.Find(id) is not { } replay)
            throw new Refusal();
        var told = replay.ToWire().Read<BattleOfLetter>();
        var (seed, battle) = Replay.Repeat(told.Attackers, told.Defenders, told.Seed, told.Result);
        return told with { Seed = seed, AttackersLeft = battle.Attackers.Survivors, DefendersLeft = battle.Defenders.Survivors };
    }

    /// <summary>The player has heard a merchant out, whom the game announces by a letter of its own.</summary>
    static NetObject Listen(Turn turn)
    {
        if (Tables.RewardAd.GetRewardData(turn.Int("1")) is not { AdType: AdvertisementLetter } offer)
            throw new Refusal();
        var player = turn.Player;
        var id = (AD_REWARD_ID)offer.idx;
        player.Watch(id);
        return new MerchantHeard
        {
            Advertisement = offer.idx, Count = player.Today.Watched[id],
            Gifts = [player.Give((AllResourceType)offer.RewardType, offer.RewardID, offer.RewardNum)],
        };
    }
}

public sealed partial class Player
{
    /// <summary>The last level whose news the clerk has written.</summary>
    public int LevelAnnounced { get; set; }

    /// <summary>What came while the bag was full. The clerk keeps it.</summary>
    public List<Gift> LeftOver { get; set; } = [];
}
