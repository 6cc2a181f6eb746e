namespace Tamberlow.Kit;

/// <summary>A component that needs some time to bring its screen to the moment that is worth a picture.</summary>
public interface ISample
{
    bool IsReady { get; }
}
