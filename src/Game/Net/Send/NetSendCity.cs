/*
 * Sends the city commands: those with at most one value go by name, and the investment goes as a
 * typed message with count and city.
 */
namespace Tamberlow.Net;

public sealed class NetSendCity : NetSendBase
{
    public void CsCityList(int pageindex) => Send("City.LIST", pageindex);
    public void CsCityMigration(int ecityid) => Send("City.MIGRATION", ecityid);
    public void CsInitMigrationTime() => Send("City.INIT");
    public void CsSelectCountryTypeID(int ecountrytypeid) => Send("City.SELECT_COUNTRYTYPEID", ecountrytypeid);
    public void CsCityInvenstment(int count, int city_id) => Send(new GiveToCity { Count = count, City = city_id });
}
