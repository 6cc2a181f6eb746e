namespace Tamberlow.Net;

/// <summary>Sends one feature's commands. <see cref="CommandTable"/> holds their keys; the values come in its order.</summary>
public abstract class NetSendBase
{
    protected static void Send(string command, params ReadOnlySpan<NetValue> values)
    {
        var form = CommandTable.Get(command);
        var connection = SmartFoxConnection.getInstance();
        if (form.Overlay)
            connection.RequestMessage(command, form.Fill(values));
        else
            connection.RequestMessageWithoutLoading(command, form.Fill(values));
    }
}
