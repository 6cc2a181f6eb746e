using System.Collections;

namespace Tamberlow.Server;

/// <summary>A feature's commands: what a game asks, how the reply is called, and the rule that makes it.</summary>
public sealed class Commands : IEnumerable<KeyValuePair<string, Func<Turn, NetMessage>>>
{
    readonly Dictionary<string, Func<Turn, NetMessage>> _rules = [];

    public void Add(string command, string reply, Func<Turn, NetObject> rule) => Add(command, turn => NetMessage.Command(reply, rule(turn)));

    /// <summary>For a command that is answered in more than one way.</summary>
    public void Add(string command, Func<Turn, NetMessage> rule) => _rules.Add(command, rule);

    public IEnumerator<KeyValuePair<string, Func<Turn, NetMessage>>> GetEnumerator() => _rules.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
