namespace Tamberlow.UI;

/// <summary>The card of an enemy to whom scouts were sent.</summary>
public interface IScouted
{
    /// <summary>The open one, also behind a window where the player sees to his army.</summary>
    static IScouted? Shown => ShownPopups.Popups.OfType<IScouted>().FirstOrDefault();

    string EnemyName { get; }

    /// <summary>Victories in ten battles; nothing where nobody would fight.</summary>
    int? Odds { get; }

    /// <summary>They think again of an army with new soldiers, arms or places.</summary>
    void AskScouts();
}
