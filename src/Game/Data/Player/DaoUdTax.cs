/*
 * Keeps the player's tax record and the coin of the last collection; getters and updaters work
 * directly on the held record, which SetTax replaces as a whole.
 */
namespace Tamberlow.Data;

public sealed class DaoUdTax : DaoUdBase
{
    public VoUdTax _tax = new();

    /// <summary>The coin of the last collection.</summary>
    public int _getTaxCoin;

    public VoUdTax Tax => _tax;

    public int GetTaxCoin
    {
        get => _getTaxCoin;
        set => _getTaxCoin = value;
    }

    /// <summary>
    /// The given object itself is held, so later updates change it too, while a record fetched
    /// earlier through Tax no longer follows them.
    /// </summary>
    public void SetTax(VoUdTax tax) => _tax = tax;
    public bool IsTaxEvent() => _tax.ETaxEventID != 0;

    public int GetETaxEventID() => _tax.ETaxEventID;
    public void UpdateETaxEventID(int id) => _tax.ETaxEventID = id;
    public int GetDayReceiveTaxCount() => _tax.DayReceiveTaxCount;
    public void UpdateDayReceiveTaxCount(int count) => _tax.DayReceiveTaxCount = count;
    public int GetDayForcedReceiveTaxCount() => _tax.DayForcedReceiveTaxCount;
    public void UpdateDayForcedReceiveTaxCount(int count) => _tax.DayForcedReceiveTaxCount = count;
    public int GetGuildresearchlevel() => _tax.Guildresearchlevel;
    public void UpdateGuildresearchlevel(int level) => _tax.Guildresearchlevel = level;
}
