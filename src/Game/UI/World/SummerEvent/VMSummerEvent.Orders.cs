/*
 * Turns the name of a pressed side-panel button into a request to the server, a question that
 * comes before one, or the aiming of a skill. Button names arrive through the event dispatcher at
 * OnButton, which hands skills to UseSkill and strength to AskForStrength. An aimed skill stays in
 * _skill, shared with the map's press handling, until an isle is pressed or something else ends
 * it.
 */
namespace Tamberlow.UI;

// What the display at the side is asked for: plunder, scouts, more strength, and the four skills.
public sealed partial class VMSummerEvent
{
    /// <summary>No skill is being aimed.</summary>
    const int None = -1;

    const int Reserves = 0, ForGold = 1, ForExploit = 2;

    /// <summary>Says what the skill that is being aimed waits for.</summary>
    public Label _lbHint = null!;

    /// <summary>The skill that is being aimed.</summary>
    int _skill = None;

    /// <summary>
    /// A name that matches no case, or whose time has not yet run out, still sounds, closes the
    /// card and ends aiming, but sends nothing.
    /// </summary>
    void OnButton(string name)
    {
        AudioManager.Instance.PlayUISound(this, "Click_General");
        _card.Close();
        if (name.StartsWith("VBtnSkill", StringComparison.Ordinal))
        {
            // Only the last character counts, so "VBtnSkill3" gives skill 2. This comes before
            // Aim(None) because UseSkill compares with _skill to let a second press end the
            // aiming.
            UseSkill(name[^1] - '1');
            return;
        }
        Aim(None);
        switch (name)
        {
            case "VBtnCity":
                AskToLeave();
                break;
            // Must stand before the next case, or plunder would be requested from a capital too.
            case "VBtnPlunder" when Event.GetEventUser()?.city is { IsCapital: true }:
                Tell("UI_SUMMER_POOR_HERE");
                break;
            case "VBtnPlunder" when Event.GetPlunderTime() < 1:
                Server.SendSummerEvent.CsSEventPlunder();
                break;
            case "VBtnScan" when Event.GetScanTime() < 1:
                var rules = Tables.GetSummerEventConfig();
                AskForGold(CommonUtil.ConvTagMsg(L10N.GetLang("UI_SUMMER_SCAN_ASK"), rules.ScanTime / 60),
                    "UI_SUMMER_SCAN", rules.ScanPrice, Server.SendSummerEvent.CsSEventScan);
                break;
            case "VBtnGoldBuff" or "VBtnExBuff":
                AskForStrength(name == "VBtnGoldBuff");
                break;
        }
    }

    static void AskForGold(string text, string title, int price, Action agreed) => Check.Ask(text, L10N.GetLang(title), AllResourceType.Point, price, agreed);

    void AskForStrength(bool isFeast)
    {
        if (Event.GetEventUser() is not { } army)
            return;
        // The lesser of the two decides, so strength is on offer until both have reached the
        // limit.
        if (Math.Min(army.AttackBuff, army.DefenceBuff) >= VoGdSummerEventConfig.MostSteps)
            Tell("UI_SUMMER_STRONGEST");
        else if (isFeast)
            AskForGold(Strength("UI_SUMMER_FEAST_ASK"), "UI_SUMMER_FEAST", VoGdSummerEventConfig.GetFeastPrice(army.AttackBuff, army.DefenceBuff),
                () => Server.SendSummerEvent.CsSEventBuff(ForGold));
        else
            new WaitOffer(
                () => new(Strength(army.AttackBuff <= army.DefenceBuff ? "UI_SUMMER_DRILL_ATTACK" : "UI_SUMMER_DRILL_DEFENCE"),
                    ((int)AllResourceType.Exploit, VoGdSummerEventConfig.GetDrillPrice(User.Player.GetLevel(), army.AttackBuff, army.DefenceBuff))),
                _ => Server.SendSummerEvent.CsSEventBuff(ForExploit)).Open(L10N.GetLang("UI_SUMMER_DRILL"));
    }

    static string Strength(string key) => CommonUtil.ConvTagMsg(L10N.GetLang(key), VoGdSummerEventConfig.Step);

    /// <summary>The first skill needs no target. A skill that is spent can be bought anew.</summary>
    void UseSkill(int skill)
    {
        // Skills count from 0 here and from 1 in the text keys: skill 0 reads
        // UI_SUMMER_SKILL1_TEXT.
        var text = L10N.GetLang($"UI_SUMMER_SKILL{skill + 1}_TEXT");
        if (!Event.GetEnableSkill(skill))
            AskForGold(text, $"UI_SUMMER_SKILL{skill + 1}", Tables.GetSummerEventConfig().SkillPrices[skill],
                () => Server.SendSummerEvent.CsSEventBuySkill(skill));
        else if (skill == Reserves)
            Notice.AskText(text, () => Server.SendSummerEvent.CsSEventSkill(skill, Event.GetEventUser()!.GetCityid()));
        else if (Event.GetMoveTime() > 0)
            Tell("UI_SUMMER_REST");
        else
            Aim(_skill == skill ? None : skill);
    }

    void Aim(int skill)
    {
        // When aiming ends, the isles need the old skill to restore their usual marks, so _skill
        // may change only after this loop.
        foreach (var isle in _isles)
            isle.SetSkillEffect(skill == None ? _skill : skill, skill != None);
        _skill = skill;
        _lbHint.Object.Parent!.SetActive(skill != None);
        if (skill != None)
            _lbHint.Text = L10N.GetLang($"UI_SUMMER_SKILL{skill + 1}_TEXT");
    }
}
