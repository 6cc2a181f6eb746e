/*
 * Turns a LetterInfo into a VoUdMail. ConvertMail copies the plain fields and returns early for
 * written mail; for an event it reads the attachments and looks up the template by kind.
 * WriteEvent then fills in title and contents, with WriteText choosing the wording for each kind.
 * Mail with a battle replay also goes through WriteBattleReport, which replaces the contents and
 * extends the title. Nothing is kept between calls, but the results depend on Tables, L10N and the
 * player's nickname.
 */
using System.Globalization;

namespace Tamberlow.Net;

/// <summary>
/// Reads a mail. Players and game masters write texts; the rest are events, whose texts are made here from a template
/// and the parameters that came.
/// </summary>
public static class MailConverter
{
    const int GameMaster = 999, HarborWon = 19, HarborLost = 20, HarborHeld = 54, HarborMissed = 55,
        BattleWon = 64, BattleLost = 65, PassOver = 104, Food = 21, Coin = 22, Attachments = 6;
    const string Win = "BATTLEREPORT_WIN", Lose = "BATTLEREPORT_LOSE";

    /// <summary>None for a mail that has expired or whose kind is unknown.</summary>
    public static VoUdMail? ConvertMail(LetterInfo letter)
    {
        var mail = new VoUdMail
        {
            OwnerMailID = letter.Id, SenderNickName = letter.From, ReceiverNickName = letter.To, Title = letter.Title, Contents = letter.Text,
            EMailEventTypeID = letter.Kind, OwnerMailReplayID = letter.Battle ?? MailRules.NoReplay, IsUserMail = letter.IsPersonal, IsRead = letter.IsRead,
            ReceiveTime = letter.Sent, expired_time = letter.Ends,
        };
        // An end of 0 or less means the mail does not expire; one that ends exactly now is still
        // kept.
        if (mail.expired_time > 0 && GameTime.ConvertJavaMiliSecondToDateTimeUTC(mail.expired_time) < Clock.UtcNow)
            return null;
        // These kinds keep their own sender and text, and get neither attachments nor a taken
        // mark.
        if (mail.EMailEventTypeID is -1 or 38 or 39)
            return mail;

        mail.SenderNickName = L10N.GetLang("UI_MAIL_SENDER_SYSTEM");
        mail.is_receive = letter.IsTaken;
        ReadAttachments(mail, letter);
        if (mail.EMailEventTypeID == GameMaster)
            return mail;
        if (Tables.GetMailEventType(mail.EMailEventTypeID) is not { } template)
            return null;
        WriteEvent(mail, template, Array.ConvertAll(letter.Details, Label.Literal));
        return mail;
    }

    /// <summary>Points that were bought are added to those that were given; what follows them takes their place.</summary>
    static void ReadAttachments(VoUdMail mail, LetterInfo letter)
    {
        // For food and coin the amount is the first detail, not a gift: 500 gives one reward of
        // 500, and a missing or unreadable number gives 0. Such mail counts as taken whatever the
        // letter says.
        if (mail.EMailEventTypeID is Food or Coin)
        {
            var kind = mail.EMailEventTypeID == Food ? AllResourceType.Food : AllResourceType.Coin;
            var amount = int.TryParse(letter.Details.FirstOrDefault(), CultureInfo.InvariantCulture, out var number) ? number : 0;
            mail.reward_type = [(byte)kind];
            mail.reward_id = [0];
            mail.reward_num = [amount];
            mail.rewardCount = 1;
            mail.is_receive = 1;
            return;
        }

        List<(byte Kind, int Id, int Amount)> attachments = [];
        var bought = 0;
        // The first gift of kind 0 ends the list, even if others follow. Gifts of 100 Point, 50
        // Point_Purchased and 10 Food leave Point 100 and Food 10 here; AddPoints then raises the
        // 100 to 150, and Food sits in slot 1.
        foreach (var gift in letter.Gifts.TakeWhile(gift => gift.Kind != 0))
            if (gift.Kind == (byte)AllResourceType.Point_Purchased)
                bought += gift.Amount;
            else
                attachments.Add((gift.Kind, gift.Id, gift.Amount));
        mail.rewardCount = attachments.Count;
        if (bought > 0)
            AddPoints(attachments, bought);

        mail.reward_type = new byte[Attachments];
        mail.reward_id = new int[Attachments];
        mail.reward_num = new int[Attachments];
        foreach (var (slot, (kind, id, amount)) in attachments.Index())
        {
            mail.reward_type[slot] = kind;
            mail.reward_id[slot] = id;
            mail.reward_num[slot] = amount;
        }
    }

    static void AddPoints(List<(byte Kind, int Id, int Amount)> attachments, int points)
    {
        const byte Point = (byte)AllResourceType.Point;
        // Adds to the first Point entry and keeps its id; without one, a new entry with id 0 goes
        // to the end.
        var slot = attachments.FindIndex(attachment => attachment.Kind == Point);
        if (slot < 0)
            attachments.Add((Point, 0, points));
        else
            attachments[slot] = (Point, attachments[slot].Id, attachments[slot].Amount + points);
    }

    static void WriteEvent(VoUdMail mail, VoGdMailEventType template, string[] parameters)
    {
        // The length test applies to all four kinds, as the or pattern is matched whole before &&.
        // NameHarbor needs at least one parameter.
        if (mail.EMailEventTypeID is HarborWon or HarborLost or HarborHeld or HarborMissed && parameters.Length > 0)
            parameters = NameHarbor(parameters);
        var text = L10N.GetLang(template.MailContents);
        mail.Title = CommonUtil.ConvTagMsg(L10N.GetLang(template.MailTitle), parameters);
        mail.Contents = WriteText(mail, text, parameters);
        if (mail.OwnerMailReplayID > 0)
            WriteBattleReport(mail, template, text, parameters);
    }

    static string[] NameHarbor(string[] parameters)
    {
        // Works on a copy, so the caller's array is unchanged. The harbor id in front becomes a
        // name; an unreadable id is looked up as 0. With three or more parameters the third also
        // replaces the second: 7, A, B becomes the name of harbor 7, B, B.
        string[] named = [.. parameters];
        named[0] = L10N.GetLang(Tables.GetHarbor(int.TryParse(parameters[0], CultureInfo.InvariantCulture, out var id) ? id : 0)?.Name);
        if (named.Length > 2)
            named[1] = named[2];
        return named;
    }

    static string WriteText(VoUdMail mail, string text, string[] parameters)
    {
        var first = parameters.FirstOrDefault("");
        var isLevel = int.TryParse(first, CultureInfo.InvariantCulture, out var level);
        // The levels covered, both ends included: parameters 12 and 10 give 10, 11 and 12. If the
        // second is missing, unreadable, below 1 or not under the first, only the first is used.
        var levels = int.TryParse(parameters.ElementAtOrDefault(1), CultureInfo.InvariantCulture, out var lowest) && lowest > 0 && lowest < level
            ? Enumerable.Range(lowest, level - lowest + 1)
            : [level];
        switch (mail.EMailEventTypeID)
        {
            case 10:
                return CommonUtil.ConvTagMsg(text, first);
            case BattleWon or BattleLost or PassOver:
                return CommonUtil.ConvTagMsg(text, L10N.GetLang(first, true));
            case (int)MAIL_EVENT_TYPE.SHOP_PURCHASE when Tables.Shop.GetItem(first) is { } product:
                mail.shopItemName = first;
                return CommonUtil.ConvTagMsg(text, L10N.GetLang(product.name));
            // Has to stand before the next case, which would match too. Exactly three parameters
            // with a third other than 1 select the package text with that count; otherwise the
            // second becomes an ordinal. A product missing from the shop falls to the default.
            case (int)MAIL_EVENT_TYPE.LOGIN_PACKAGE_REWARD when Tables.Shop.GetItem(first) is { } product && parameters is [_, _, not "1" and var count]:
                return CommonUtil.ConvTagMsg(L10N.GetLang("MAIL_LOGIN_PACKAGES"), L10N.GetLang(product.name), count);
            case (int)MAIL_EVENT_TYPE.LOGIN_PACKAGE_REWARD when Tables.Shop.GetItem(first) is { } product:
                return CommonUtil.ConvTagMsg(text, L10N.GetLang(product.name), CommonUtil.GetOrdinalNumbers(parameters.ElementAtOrDefault(1) ?? ""));
            case (int)MAIL_EVENT_TYPE.NEW_BUILDINGS when isLevel:
                return CommonUtil.ConvTagMsg(text, level)
                    + string.Concat(levels.SelectMany(Tables.GetBuildingsUnlocked).Select(building => Tell(building.Name, building.FeatureDesc)));
            case (int)MAIL_EVENT_TYPE.NEW_FEATURES when isLevel:
                return CommonUtil.ConvTagMsg(text, level)
                    + string.Concat(levels.SelectMany(Tables.GetUnlockedFeaturesList).Select(feature => Tell(feature.FeatureNameUI, feature.FeatureDesc)));
            default:
                return CommonUtil.ConvTagMsg(text, parameters);
        }
    }

    /// <summary>What is new, and what it is good for.</summary>
    static string Tell(string name, string use) => $"\n\n- {L10N.GetLang(name)}{(use.Length > 0 ? $"\n{L10N.GetLang(use)}" : "")}";

    /// <summary>Who fought, who won, what happened, and what it brought or cost.</summary>
    static void WriteBattleReport(VoUdMail mail, VoGdMailEventType template, string text, string[] parameters)
    {
        var names = parameters;
        var spoils = mail.EMailEventTypeID switch
        {
            5 or 47 => TakeSpoils(ref names, "A8322D", '-'),
            2 or 44 => TakeSpoils(ref names, "50572E", '+'),
            _ => "",
        };
        // Counted after the spoils are taken off, so three parameters ending in readable spoils
        // also arrive here as two names.
        if (names is [var one, var other])
            names = AddOwnName(template, one, other);

        // One side's result is enough; the other is its opposite. A defender's result comes before
        // a lord's, and either one overrides Status_Attacker.
        var defender = template.Status_Defender.Length > 0 ? template.Status_Defender : template.Status_Lord;
        var attacker = template.Status_Attacker;
        if (defender.Length == 0)
            defender = Opposite(attacker);
        else
            attacker = Opposite(defender);

        var enemy = names.Length switch { >= 3 => names[2], 2 => names[1], _ => "Unknown user" };
        var summary = CommonUtil.ConvTagMsg(
            L10N.GetLang("BATTLEREPORT_SUMMARY"), names.FirstOrDefault(""), L10N.GetLang(attacker), enemy, L10N.GetLang(defender));
        mail.Contents = $"{summary}\n\n{CommonUtil.ConvTagMsg(text, names)}{spoils}";
        // Looks in the template's text key, not the translated text, so the language has no
        // effect.
        var isAttack = template.MailContents.Contains("ATK", StringComparison.Ordinal);
        mail.Title = $"{L10N.GetLang(isAttack ? "BATTLEREPORT_ATTACK" : "BATTLEREPORT_DEFENSE")} {mail.Title}";
    }

    /// <summary>The last parameter holds coin, food and partner points.</summary>
    static string TakeSpoils(ref string[] parameters, string colour, char sign)
    {
        int[] amounts = [0, 0, 0];
        // 100,50,3 gives coin 100, food 50 and points 3, and drops that parameter from the names.
        // Anything else leaves the parameters alone and lists three zeros. All parts are tested
        // first, so the Parse below cannot fail.
        if (parameters.LastOrDefault()?.Split(',') is { Length: 3 } parts
            && parts.All(part => int.TryParse(part, CultureInfo.InvariantCulture, out _)))
        {
            amounts = Array.ConvertAll(parts, part => int.Parse(part, CultureInfo.InvariantCulture));
            parameters = parameters[..^1];
        }
        string[] names = ["ITEMTYPE_NAME5", "ITEMTYPE_NAME4", "UI_RESOURCE_P2EPOINT"];
        return "\n" + string.Concat(names.Zip(amounts, (name, amount) => $"\n -{L10N.GetLang(name)} [{colour}]{sign}{amount}[-]"));
    }

    /// <summary>
    /// The summary takes the first name as attacker and the third as defender. The player goes
    /// first if attacker and lord have a result, second if the defender has one but the attacker
    /// has none, and third if neither has. With an attacker's result but no lord's, the two names
    /// stay as they came.
    /// </summary>
    static string[] AddOwnName(VoGdMailEventType template, string one, string other)
    {
        var own = Label.Literal(User.Player.GetNickName());
        if (template.Status_Attacker.Length == 0)
            return template.Status_Defender.Length == 0 ? [one, other, own] : [one, own, other];
        return template.Status_Lord.Length > 0 ? [own, one, other] : [one, other];
    }

    static string Opposite(string result) => result == Win ? Lose : Win;
}
