using System.Globalization;

namespace Tamberlow.UI;

/// <summary>One of several ways to train, with its price, or with the pass that it asks for.</summary>
public abstract class TrainingChoice : Component
{
    const int ShortFrom = 1_000;

    public SceneObject _chosen = null!, _spLocked = null!, _prices = null!;
    public Label _lbText = null!, _lbLocked = null!;

    /// <summary>Greyed while the choice is locked.</summary>
    public SceneObject _goGrayscaleTarget = null!;

    protected abstract int NeededPasses { get; }

    public bool IsLocked() => User.Player.GetEVIPID() < NeededPasses;

    public void Select() => _chosen.SetActive(true);

    public void UnSelect() => _chosen.SetActive(false);

    protected void ShowLock()
    {
        var isLocked = IsLocked();
        _spLocked.SetActive(isLocked);
        _prices.SetActive(!isLocked);
        _lbLocked.Object.SetActive(isLocked);
        _lbLocked.Text = L10N.GetLang(NeededPasses > 1 ? "UI_TRAINING_BOTHPASSES" : "UI_TRAINING_APASS");
        if (ColorTemplateConfig.Instance.Get(isLocked ? "Disable" : "None") is { } look)
            UIGrayScaler.SetGrayScaled(_goGrayscaleTarget, look.GrayScale, look.Brightness);
    }

    /// <summary>Hides the price where there is none. Two share a button, and are short there: what was chosen stands in full beside it.</summary>
    protected static void ShowPrice(HelperLabelWithIcon label, int amount, AllResourceType type)
    {
        label.Object.SetActive(amount > 0);
        label.Setup(CommonUtil.ConvNumToStr1(amount, ShortFrom, false), type);
    }
}

/// <summary>How long a hero trains.</summary>
public sealed class VBtnHeroTrainingTimeSelect : TrainingChoice
{
    const int Hour = 60;

    public HelperLabelWithIcon _lbPoint = null!, _lbExploit = null!;
    public Label _lbFree = null!;

    public VoGdTrainingTime TrainingTimeData { get; private set; } = null!;

    protected override int NeededPasses => TrainingTimeData.EVIPID;

    public void Show(VoGdTrainingTime row)
    {
        TrainingTimeData = row;
        _lbText.Text = row.TrainingTime is >= Hour and < 2 * Hour
            ? L10N.GetLang("UI_ONE_HOUR") : CommonUtil.ConvTagMsgSafe(L10N.GetLang("Hours"), row.TrainingTime / Hour);
        var (coin, exploit) = row.GetPrice(User.Player.GetLevel());
        if (row.NeedPoint > 0)
            ShowPrice(_lbPoint, row.NeedPoint, AllResourceType.Point);
        else
            ShowPrice(_lbPoint, coin, AllResourceType.Coin);
        ShowPrice(_lbExploit, exploit, AllResourceType.Exploit);
        _lbFree.Object.SetActive(row.NeedPoint + coin < 1);
        ShowLock();
    }
}

/// <summary>How hard a hero trains.</summary>
public sealed class VBtnHeroTrainingEnhanceSelect : TrainingChoice
{
    public HelperLabelWithIcon _lbPoint = null!;
    public Label _lbFree = null!;
    public Sprite _spIconLevel = null!;

    public VoGdTrainingType TrainingTypeData { get; private set; } = null!;

    protected override int NeededPasses => TrainingTypeData.EVIPID;

    public void Show(VoGdTrainingType row)
    {
        TrainingTypeData = row;
        _lbText.Text = string.Create(CultureInfo.InvariantCulture, $"{row.IncreaseRate * 100:n0}%");
        _spIconLevel.SpriteName = $"icon_TrainingLevel_0{row.idx}";
        _lbFree.Object.SetActive(row.NeedPoint < 1);
        ShowLock();
        _spIconLevel.Object.SetActive(!IsLocked());
    }

    /// <summary>Each hour has its price.</summary>
    public void ShowPriceFor(VoGdTrainingTime time) => ShowPrice(_lbPoint, time.GetGold(TrainingTypeData) - time.NeedPoint, AllResourceType.Point);
}
