/*
 * Checks the commands that the game sends. SenderTests calls the senders by reflection with sample
 * values and only asks that none throws; SentCommandTests logs in to a test server and compares
 * what arrives there. The server hands out commands in the order they came, so a read that is left
 * out or added shifts the ones after it.
 */
using System.Reflection;

namespace Tamberlow.Game.Tests.Net;

[Collection(RunningGame.Name)]
public class SenderTests
{
    /// <summary>
    /// Has one value for each parameter type that can be filled in. Senders with a parameter of
    /// another type are passed over, so a new type needs an entry here to be covered.
    /// </summary>
    static readonly Dictionary<Type, object> Samples = new()
    {
        [typeof(bool)] = true, [typeof(byte)] = (byte)1, [typeof(int)] = 2, [typeof(long)] = 3L, [typeof(double)] = 4.0,
        [typeof(string)] = "", [typeof(double[])] = new[] { 4.0 }, [typeof(int[])] = new[] { 2 },
        [typeof(VoUdChatMsg)] = new VoUdChatMsg { ChatType = 4 },
    };

    [Fact]
    public void Every_sender_gives_the_values_that_its_command_needs()
    {
        // DeclaredOnly keeps inherited methods from being called again for each subclass.
        var senders = typeof(NetSendBase).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(NetSendBase)))
            .SelectMany(type => type.GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly))
            .Where(method => method.GetParameters().All(parameter => Samples.ContainsKey(parameter.ParameterType)))
            .ToList();

        // Guards the filter: if it matched few methods or none, the loop would pass without
        // testing much.
        Assert.True(senders.Count > 280);
        foreach (var sender in senders)
            sender.Invoke(sender.IsStatic ? null : Activator.CreateInstance(sender.DeclaringType!),
                [.. sender.GetParameters().Select(parameter => Samples[parameter.ParameterType])]);
    }
}

public sealed class SentCommandTests : GameSession
{
    static readonly SMSendManager Send = SMSendManager.GetInstance();

    /// <summary>
    /// The kind decides what cht04 carries: nothing for 1, the country as Int for 2, the guild as
    /// Double for 3 and the receiver's name as Text for 4. The other keys are the same.
    /// </summary>
    static void Chat(int kind) => Send.SendChatting.CsSendMsg(new()
    {
        ChatType = kind, ChatMsg = ["ave"], SendNick = "Livia", ReceiveNick = "Marcus", ECountryTypeID = 2, OwnerGuildID = 5,
    });

    /// <summary>
    /// Pairs the expected text of a command with the call that sends it. The text gives the type of
    /// a value and not the value, and the order of the keys matters, as the whole string is
    /// compared.
    /// </summary>
    static readonly (string, Action)[] Commands =
    [
        ("""Market.EXCHANGE {"M1":"Int","M2":"Int","M3":"Int","M4":"Int"}""", () => Send.SendMarket.CsMarketExchangeResource(1, 2, 7, 100)),
        ("""Chattting.SENDMSG {"cht01":"Texts","cht02":"Int","cht03":"Text","cht05":"Int"}""", () => Chat(1)),
        ("""Chattting.SENDMSG {"cht01":"Texts","cht02":"Int","cht03":"Text","cht05":"Int","cht04":"Int"}""", () => Chat(2)),
        ("""Chattting.SENDMSG {"cht01":"Texts","cht02":"Int","cht03":"Text","cht05":"Int","cht04":"Double"}""", () => Chat(3)),
        ("""Chattting.SENDMSG {"cht01":"Texts","cht02":"Int","cht03":"Text","cht05":"Int","cht04":"Text"}""", () => Chat(4)),
        ("""CBattle.COUNT {}""", SMSendManager.RequestCBattleCountAll),
        ("""Hero.RECRUIT {"H1":"Long"}""", () => Send.RequestHeroRecruit(3)),
        ("""Mail.REWARD {"M1":"Doubles","M2":"Bool"}""", Send.RequestSystemMailReceiveAllRewards),
        ("""Trade.RREFUSE {"T1":"Doubles"}""", () => Send.RequestTradeReceiveRefuse(4)),
    ];

    [Fact]
    public async Task Commands_travel_with_their_exact_keys_and_types()
    {
        await LogInAsync();
        // Takes the command that the login itself sends, or it would be compared with the first
        // entry.
        await Server.ReadAsync(MessageKind.Command);
        foreach (var (command, send) in Commands)
        {
            send();
            Assert.Equal($"Command {command}", (await Server.ReadAsync(MessageKind.Command)).ToString());
        }
    }

    [Fact]
    public async Task Each_purchase_popup_buys_its_own_product_once()
    {
        await LogInAsync();
        await Server.ReadAsync(MessageKind.Command);
        NetSendShop.TriggerPurchase(new() { idx = 1, priceID = 1001 });
        // The second popup replaces LastOk, so the first action is kept here. Both popups are open
        // before either is confirmed, which shows whether they share a product.
        var first = LastOk!;
        NetSendShop.TriggerPurchase(new() { idx = 2, priceID = 1001 });
        first();
        first();
        LastOk!();

        // The first action ran twice but may send only once. A second purchase of product 1 would
        // be read on the next line, where 2 is expected.
        Assert.Equal(1, (await Server.ReadAsync(MessageKind.Command)).Body.GetInt("1"));
        Assert.Equal(2, (await Server.ReadAsync(MessageKind.Command)).Body.GetInt("1"));
    }
}
