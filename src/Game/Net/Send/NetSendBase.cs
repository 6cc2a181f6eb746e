namespace Tamberlow.Net;

/// <summary>Sends one feature's commands. <see cref="CommandTable"/> knows what each carries.</summary>
public abstract class NetSendBase
{
    /// <summary>A command that carries one thing, or none.</summary>
    protected static void Send(string command, params ReadOnlySpan<NetValue> values)
    {
        var form = CommandTable.Get(command);
        Send(form, form.Fill(values));
    }

    /// <summary>The same, where the player goes on without the answer.</summary>
    protected static void SendQuietly(string command, params ReadOnlySpan<NetValue> values) =>
        SmartFoxConnection.getInstance().RequestMessageWithoutLoading(command, CommandTable.Get(command).Fill(values));

    /// <summary>The command that carries this message.</summary>
    protected static void Send(Message message) => Send(CommandTable.Get(message.GetType()), message);

    static void Send(CommandForm form, NetObject data)
    {
        var connection = SmartFoxConnection.getInstance();
        if (form.Overlay)
            connection.RequestMessage(form.Name, data);
        else
            connection.RequestMessageWithoutLoading(form.Name, data);
    }
}
