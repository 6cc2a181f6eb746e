using System.Security.Cryptography;

namespace Tamberlow.Server;

/// <summary>
/// Gives players back their cities when their computer has lost the key. Whoever may speak to this server owns the world's
/// file anyway, so there is nothing to prove.
/// </summary>
sealed class Owners(GameServer server)
{
    const int LongestKey = 1000;

    World World => server.World;

    /// <summary>The cities of all who play themselves, the greatest first, and of equals the youngest.</summary>
    public async Task<IResult> ListAsync() => Results.Text(Json.Write(await server.Queue.Do(() => World.Players.Where(player => !player.IsComputer)
        .OrderByDescending(player => player.Level).ThenByDescending(player => player.Id)
        .Select(player => new LocalCity(
            (long)player.Id, player.Name, player.Level, World.Online.ContainsKey(player.Id), World.Accounts.Find(player.Account)?.Name)).ToList())),
        "application/json");

    /// <summary>From now on the key in the request opens the city's account too; answers with the account's name.</summary>
    public async Task<IResult> OpenAsync(long player, HttpContext context)
    {
        using var reader = new StreamReader(context.Request.Body);
        if (await reader.ReadToEndAsync() is not { Length: > 0 and <= LongestKey } key || await server.Queue.Do(() => FindAccount(player)) is not { } account)
            return Results.NotFound();
        var digest = LoginService.Digest(key, account.Salt);
        await server.Queue.Do(() => World.Change(() => World.Touch(account).Take(digest)));
        return Results.Text(account.Name);
    }

    /// <summary>The account of a player; one that was lost with a damaged file is made anew.</summary>
    Account? FindAccount(long id)
    {
        if (World.Players.Find(id) is not { IsComputer: false } player)
            return null;
        var account = World.Accounts.Find(player.Account);
        if (account is null)
        {
            account = new() { Id = player.Account, Name = $"{Guid.NewGuid():N}", Salt = RandomNumberGenerator.GetBytes(16) };
            World.Change(() => World.Add(account));
        }
        return account;
    }
}
