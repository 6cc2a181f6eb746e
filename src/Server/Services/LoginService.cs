/*
 * Answers the JSON commands that games post to /prod/login: AnswerAsync reads the request, Answer
 * picks the command, and its response goes back as JSON. SignIn hands out a token, which For turns
 * back into an account for the channel and nickname commands. The world and _tokens are touched on
 * server.Queue, while the slow digest is computed outside it. The session keys given out here are
 * what Session.LogIn takes when the game then connects over TCP.
 */
using System.Security.Cryptography;
using System.Text.Json;
using static Tamberlow.Net.LoginProtocol;

namespace Tamberlow.Server;

/// <summary>
/// The web service where games sign in, choose a channel and name their character. An account is made when its name first
/// comes; from then on the key that came with it opens it.
/// </summary>
public sealed class LoginService(GameServer server)
{
    /// <summary>
    /// Keys may be ten times as long as names, so up to 1000 characters. Another value for Rounds
    /// would give other digests for the same keys, and the accounts already kept would no longer
    /// open.
    /// </summary>
    const int Channel = 1, MostPlayers = 1000, LongestName = 100, Rounds = 100_000, MostTokens = 10_000, MostIdleAccounts = 100;

    /// <summary>Who is signed in, by the token that goes with every later request.</summary>
    readonly Dictionary<string, double> _tokens = [];

    World World => server.World;

    public async Task<IResult> AnswerAsync(HttpContext context)
    {
        using var reader = new StreamReader(context.Request.Body);
        var body = await reader.ReadToEndAsync();
        try
        {
            return Results.Text(Json.Write(await Answer(Json.Read<Request>(body), context.Request.Headers["token"].ToString())), "application/json");
        }
        catch (FormatException error)
        {
            return Results.BadRequest(error.Message);
        }
        catch (Exception error)
        {
            Log.Fault($"A sign-in failed: {error}");
            // Thrown on so that GameServer.AnswerAsync can answer a SqliteException with status
            // 507.
            throw;
        }
    }

    async Task<object> Answer(Request request, string token)
    {
        // A request without a payload leaves this element undefined, and GetRawText would throw
        // something other than the FormatException that becomes a 400.
        if (request.payload.ValueKind != JsonValueKind.Object)
            throw new FormatException("The payload is missing.");
        var payload = request.payload.GetRawText();
        return request.cmd switch
        {
            CmdType.Login => await SignIn(Json.Read<LoginCmd>(payload)),
            CmdType.ChannelInfo => await For(token, ListChannels),
            CmdType.ChannelSelect => await For(token, Select),
            CmdType.CheckNickname => await For(token, _ => new BaseResponse { result = Check(Json.Read<CheckNicknameCmd>(payload).nick) }),
            CmdType.CreateNickname => await For(token, account => Create(account, Json.Read<CreateNicknameCmd>(payload))),
            CmdType.CheckReviewVersion => new CheckReviewVersionResponse { result = Result.Success },
            _ => throw new FormatException("There is no such command."),
        };
    }

    readonly record struct Request(int game, CmdType cmd, JsonElement payload);

    async Task<object> SignIn(LoginCmd request)
    {
        if (request.gb_id is not { Length: > 0 and <= LongestName } name || request.key is not { Length: > 0 and <= LongestName * 10 } key)
            return new BaseResponse { result = Result.InvalidGamebaseID };
        BaseResponse? answer = null;
        // Two windows may sign in with the same new name, each with a random salt. The first makes
        // the account; the second gets null, goes round again, finds the stored salt and has its
        // key checked against it.
        while (answer is null)
        {
            var salt = await server.Queue.Do(() => Find(name)?.Salt) ?? RandomNumberGenerator.GetBytes(16);
            var digest = Digest(key, salt);
            answer = await server.Queue.Do(() => SignIn(name, salt, digest));
        }
        return answer;
    }

    Account? Find(string name) => World.Accounts.FirstOrDefault(account => account.Name == name);

    /// <summary>Slow on purpose, so it does not belong into the queue.</summary>
    public static byte[] Digest(string key, byte[] salt) => Rfc2898DeriveBytes.Pbkdf2(key, salt, Rounds, HashAlgorithmName.SHA256, 32);

    /// <summary>Null when another window of this player has made the account meanwhile, with a salt of its own.</summary>
    BaseResponse? SignIn(string name, byte[] salt, byte[] digest)
    {
        // Looked up again, for the account may have been made or removed while the digest was
        // computed outside the queue.
        var account = Find(name);
        if (account is null)
            World.Change(() => account = Begin(new() { Name = name, Salt = salt, KeyDigest = digest }));
        else if (!account.Salt.AsSpan().SequenceEqual(salt))
            return null;
        else if (!account.Opens(digest))
            return new() { result = Result.InvalidGamebaseToken };
        // Earlier tokens of the account stay valid, so several windows can be signed in at once.
        var token = SessionKeys.New();
        if (_tokens.Count >= MostTokens)
            _tokens.Clear(); // whoever still needs one signs in again by itself
        _tokens[token] = account!.Id;
        return new LoginResponse
        {
            result = Result.Success, uid = (int)account.Id, token = token, lastChid = Channel, isAdmin = Character(account.Id)?.IsGameMaster ?? false,
        };
    }

    /// <summary>A new account. Of those that never founded a city, only the last are kept.</summary>
    Account Begin(Account account)
    {
        var owners = World.Players.Select(player => player.Account).ToHashSet();
        // With 130 accounts without a city the first 30 go, and the new one makes 101. ToList is
        // needed because Remove changes the collection that is being walked through.
        foreach (var idle in World.Accounts.Where(other => !owners.Contains(other.Id)).SkipLast(MostIdleAccounts).ToList())
            World.Remove(idle);
        // If NextId is 5 but a player still belongs to the lost account 8, the new one gets 9 and
        // cannot come into that player's city.
        account.Id = Math.Max(World.Accounts.NextId, 1 + owners.Max()); // of a damaged world only the player may be left
        return World.Add(account);
    }

    /// <summary>
    /// The account is looked for as well as the token, since Begin may have removed it while its
    /// token was still listed. The answer runs in the same turn of the queue as this check.
    /// </summary>
    Task<BaseResponse> For(string token, Func<double, BaseResponse> answer) =>
        server.Queue.Do(() => _tokens.TryGetValue(token, out var account) && World.Accounts.Find(account) is not null
            ? answer(account) : new() { result = Result.InvalidLoginToken });

    Player? Character(double account) => World.Players.FirstOrDefault(player => player.Account == account);

    /// <summary>
    /// An account without a character gets an empty U. Port and Channelkey lead the game to the TCP
    /// entrance, where Session.LogIn compares the key.
    /// </summary>
    ChannelInfoResponse ListChannels(double account) => new()
    {
        result = Result.Success,
        U = Character(account) is { } player
            ? [new()
            {
                Idx = (long)player.Id, userid = (int)account, ChannelId = Channel, NickName = player.Name, herotype = player.HeroType,
                sKey = server.Keys.For(player),
            }]
            : [],
        C =
        [
            new()
            {
                Idx = Channel, sortIdx = 1, recommended = 1, Max = MostPlayers, Count = World.Online.Count, Ip = "127.0.0.1", Port = server.Addresses.GamePort,
                version = GameVersion, ZoneName = server.Addresses.GameZone, ChannelName = "Tamberlow", Channelkey = server.ChannelKey,
            },
        ],
    };

    BaseResponse Select(double account) => Character(account) is { } player
        ? new ChannelSelectResponse { result = Result.Success, sk = server.Keys.For(player) }
        : new() { result = Result.NoCharacter };

    /// <summary>
    /// Whatever is wrong with a name, be it missing, too long, forbidden or taken, the game hears
    /// DuplNickname. Fit gets a copy because it takes its text by reference, and the tests after it
    /// need the name as it was sent.
    /// </summary>
    Result Check(string? name)
    {
        name ??= "";
        var shortened = name;
        var fits = Names.Fit(ref shortened, NAME_MINIMUM_LENGTH, NAME_MAX_LENGTH, NAME_MAX_BYTE) == 0 && name == name.Trim() && !Names.HasHiddenSigns(name);
        return fits && !Tables.CheckHasPWords(name) && World.FindPlayer(name) is null ? Result.Success : Result.DuplNickname;
    }

    BaseResponse Create(double account, CreateNicknameCmd request)
    {
        // Checked again, for somebody may have taken the name since the game asked with
        // CheckNickname.
        if (Check(request.nick) is not Result.Success and var taken)
            return new() { result = taken };
        // One character for each account, which Character relies on when it takes the first it
        // finds. Hero types count from 1 up to the length of Heroes.First.
        if (Character(account) is not null || request.htype < 1 || request.htype > Heroes.First.Length)
            return new() { result = Result.ChannelIDError };
        Player player = null!;
        World.Change(() => player = Rules.Begin(World, account, request.nick, request.htype));
        return new CreateNicknameResponse { result = Result.Success, idx = (int)player.Id, chidx = Channel, sk = server.Keys.For(player) };
    }
}
