namespace Tamberlow.Server;

/// <summary>Somebody who can sign in. The key is only known as its digest.</summary>
public sealed class Account : Row
{
    public string Name { get; set; } = "";
    public byte[] Salt { get; set; } = [];
    public byte[] KeyDigest { get; set; } = [];
}
