namespace Tamberlow.Engine;

/// <summary>Something in a template that cannot be right, and where it stands.</summary>
public sealed record TemplateProblem(string File, int Line, string Message)
{
    public override string ToString() => $"{File}({Line}): {Message}";
}
