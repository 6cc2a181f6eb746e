using System.Globalization;

namespace Tamberlow.UI;

// The move of the player's whole city into the area that is shown.
public sealed partial class VUIAreaNavBar
{
    public SceneObject _reloObject = null!;
    public Sprite _spRelocate = null!;
    public Label _lbRelocationDelay = null!;

    bool _canMigrateLevel, _canMigrateOther;

    /// <summary>The level that the city must bear: one more than now while the city hall is being raised.</summary>
    static int LevelToCome =>
        User.Player.GetLevel() + (User.WaittingTime.GetWaittingTime((int)WaittingTimeType.Build, (int)BuildingIdx.Cityhall) is null ? 0 : 1);

    public void UpdateRelocateStatus()
    {
        if (Object.ActiveInHierarchy)
            SetRelocate(User.Player.GetMigrationTime());
    }

    void SetRelocate(float delay)
    {
        if (_gdCityData is not { } area)
            return;
        _canMigrateLevel = area.GetRefusal(User.Player.GetLevel(), LevelToCome) is null;
        _canMigrateOther = Tables.IsOpenTo(area, User.Player.GetECountryTypeID(), User.City.GetCity(area.idx)?.ECountryTypeID);
        _lbRelocationDelay.Text = delay > 0 ? CommonUtil.SecondToString(delay) : "";
        var isOffer = _canMigrateOther && area.idx != User.Player.GetECityId();
        _reloObject.SetActive(isOffer);
        if (isOffer)
            UIGrayScaler.ApplyColorScheme(_reloObject, ColorTemplateConfig.Instance.Get(_canMigrateLevel ? "None" : "Disable")!, Color.White);
    }

    void Relocate()
    {
        if (!_canMigrateLevel)
            return;
        if (User.Player.GetMigrationTime() > 0)
        {
            new WaitOffer(AskForRest, gold => Check.PayGold(gold, migratcTimeInitConfirm)).Open("");
            return;
        }
        var popups = PopupEventDispatcher.GetInstance();
        popups.OpenMsgPopupAction(1, DescribeMove(), "", migratcConfirm, []);
        popups.CloseSmallPopEventAction();
    }

    static WaitOffer.Terms? AskForRest()
    {
        var rest = User.Player.GetMigrationTime();
        var price = Tables.GetPriceOfMove(rest);
        return rest > 0 ? new(CommonUtil.ConvTagMsg(L10N.GetLang("MIGRATION_CONFIRM_MESSAGE1"), price), ((int)AllResourceType.Point, price)) : null;
    }

    /// <summary>What is left behind, how the taxes change, and how long the oxen rest afterwards.</summary>
    string DescribeMove()
    {
        var taxes = TaxForecast.OfMove(User.City.GetCity(User.Player.GetECityId()) ?? new(), User.City.GetCity(_cityId) ?? new());
        return CommonUtil.ConvTagMsg(
            L10N.GetLang("MIGRATION_CONFIRM_MESSAGE"), taxes.ToString("+#,0;-#,0;0", CultureInfo.InvariantCulture),
            CommonUtil.SecondsToStringDHM(TimeSpan.FromMinutes(_gdCityData!.MigrationTime), true));
    }

    void migratcConfirm() => Server.SendCity.CsCityMigration(_cityId);

    static void migratcTimeInitConfirm() => Server.SendCity.CsInitMigrationTime();

    string WhyNotHere() => _gdCityData is { } area ? area.GetRefusal(User.Player.GetLevel(), LevelToCome) ?? (_canMigrateOther ? "" : "ERROR_70705") : "";

    /// <summary>The player lives here now, and wants to see where.</summary>
    void OnSuccesMigration(int area)
    {
        if (!Object.ActiveInHierarchy)
            return;
        if (User.currentArerIndex != area) // an oath has moved the city away from the land that is shown
        {
            VUIBottomLeft.GoTo(Here);
            return;
        }
        ResetData(0);
        _maxPageNum = Math.Max(_maxPageNum, User.Player.GetCurrentPageIndex());
        SetPage(User.Player.GetCurrentPageIndex());
    }
}
