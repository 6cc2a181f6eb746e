using System.Reflection;
using Tamberlow.Data;
using Tamberlow.Net;

namespace Tamberlow.Game.Tests.Net;

[Collection(RunningGame.Name)]
public class SenderTests
{
    static readonly Dictionary<Type, object> Samples = new()
    {
        [typeof(bool)] = true, [typeof(byte)] = (byte)1, [typeof(int)] = 2, [typeof(long)] = 3L, [typeof(double)] = 4.0,
        [typeof(string)] = "", [typeof(double[])] = new[] { 4.0 }, [typeof(int[])] = new[] { 2 },
        [typeof(VoUdChatMsg)] = new VoUdChatMsg { ChatType = 4 },
    };

    [Fact]
    public void Every_sender_gives_the_values_that_its_command_needs()
    {
        var senders = typeof(NetSendBase).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(NetSendBase)))
            .SelectMany(type => type.GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly))
            .Where(method => method.GetParameters().All(parameter => Samples.ContainsKey(parameter.ParameterType)))
            .ToList();

        Assert.True(senders.Count > 280);
        foreach (var sender in senders)
            sender.Invoke(sender.IsStatic ? null : Activator.CreateInstance(sender.DeclaringType!), [.. sender.GetParameters().Select(parameter => Samples[parameter.ParameterType])]);
    }
}
