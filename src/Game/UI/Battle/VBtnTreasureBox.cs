/*
 * Shows a chest that is open or closed, and the prizes of a jar with a mark on those already
 * taken; both only display the state their callers hand them.
 */
namespace Tamberlow.UI;

/// <summary>A treasure chest that is opened once.</summary>
public sealed class VBtnTreasureBox : Component
{
    const string Closed = "chest2", Open = "chestopen2";

    public Sprite _spchest = null!;
    public int Idx;

    public bool IsOpen { get; private set; }

    public void SetOpen() => Set(isOpen: true);

    public void SetClose() => Set(isOpen: false);

    void Set(bool isOpen)
    {
        // IsOpen starts out false, so SetClose on a chest that was not opened before ends here and
        // leaves picture and button untouched.
        if (IsOpen == isOpen)
            return;
        IsOpen = isOpen;
        _spchest.SpriteName = isOpen ? Open : Closed;
        Object.Get<Button>()?.Enabled = !isOpen;
    }
}

/// <summary>A prize of a treasure jar.</summary>
public sealed class VTreasureBoxItem : Component
{
    static readonly string[] Pictures = ["", "MoneyIcon", "FoodIcon", "ExeIcon", "InsigniaIcon", "WineIcon", "BreadIcon"];

    /// <summary>The frame and the tick of a prize that was taken.</summary>
    public SceneObject _spBox = null!, _spCk = null!;
    public Sprite _spItem = null!;
    public Label _lb_pn = null!;
    public int Idx;

    public void SetItem(VoUdJarItem data)
    {
        Mark(data.IsReceive);
        _lb_pn.Text = CommonUtil.ConvTagMsg(L10N.GetLang("BattleResultNumber"), data.JarPN);
        var type = data.eobj?.TypeID ?? 0;
        var grade = data.eobj?.GradeID ?? 0;
        // Type 2 of grade 3 gives "FoodIcon2_3". A prize without eobj gives "0_0", and a type
        // beyond the table keeps just its numbers, as in "7_1".
        _spItem.SpriteName = $"{Pictures.ElementAtOrDefault(type)}{type}_{grade}";
    }

    public void SetReceivedItem() => Mark(isTaken: true);

    void Mark(bool isTaken)
    {
        _spBox.SetActive(isTaken);
        _spCk.SetActive(isTaken);
    }
}
