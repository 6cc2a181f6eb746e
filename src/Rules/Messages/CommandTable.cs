/*
 * Turns a text table of commands into CommandForm objects and finds them again by command name or
 * by message type. The text is read once, when the class is initialised: rows are cut out of it,
 * CommandForm.Parse makes a form of each, and two dictionaries index the same form objects. After
 * that nothing here writes to them, so lookups only read. Callers take a form from here and let
 * its Fill method check values against the keys. Since the whole table is parsed together, one row
 * that cannot be parsed raises a TypeInitializationException for every lookup, not just for its
 * own command.
 */
namespace Tamberlow.Net;

/// <summary>
/// Every command that the game can send: with the key and the type of what it carries, or with the <see cref="Message"/> that
/// holds several values.
/// </summary>
/// <remarks>A mark ~ stands before what goes without the loading overlay, a ? behind keys that may be left out.</remarks>
public static class CommandTable
{
    /// <summary>
    /// Words in a row are parted by spaces only, so a tab between them would not split. A lone
    /// second word without a colon names a record in the namespace of Message, and that record
    /// supplies the keys; the compiler does not check it, so renaming a record means changing its
    /// row too. Otherwise each word is key:type, with a type from CommandForm.Types or "any". Key
    /// order counts, because Fill matches values by position and exact type: an int for Hero.END's
    /// H1:double is refused. The Chattting.SENDMSG row gives five keys, cht05 before cht04; the
    /// last has no fixed type, so four values are enough.
    /// </summary>
    const string Rows = """
        # Player
        Player.LOGIN                      EnterWorld
        ~Player.START                     PlayerID:string
        ~Player.PING
        ~Player.SERVERTIME
        Player.HOME
        Player.NOTI_INFO
        Player.READ_NOTI                  1:int
        Player.READ_BUILDING_NOTI         1:string
        Player.OPTION                     P1:int
        Player.NICKNAME                   P1:string
        Player.MESSAGE                    P1:string
        Player.DELETE
        Player.TUTORIAL                   CompleteTutorial
        Player.ECOUNTRYTYPEID             P1:int
        Player.TRANSFERSERVER             MoveToServer
        Player.RELOADPOINT
        Point.SPoint
        Point.BillingKey
        Player.REVIEW
        Player.COUPON                     P1:string
        Player.USE_COUPON                 1:string
        Player.ADDSLOT                    P1:int
        Player.INCREASESLOT
        Player.BUYMC                      BuyOrders
        Player.BUYTBOX                    P1:int
        Player.OPENTBOX
        Player.PUBLIC_OPINION             1:int
        Player.SUSPENSION                 P1:int
        Player.ENDSUSPENSION
        Player.REWARD_AD                  1:int
        Player.RANKING                    ListRanking
        Player.RINFO                      P1:double
        Player.RRESEARCH                  FindInRanking
        Player.FAMERANKING                P1:int
        Player.RANKINGREQUITAL
        Player.CHECK_ATTENDANCE
        Player.ROULETTEINFO
        Player.ROULETTE                   1:byte
        Player.BUYOFFERING                P1:int
        Player.HIGHROULETTEINFO
        Player.HIGHROULETTE
        Player.BUYHIGHOFFERING            P1:int
        Event.JARINFO
        Event.JAROPEN                     OpenJar
        Event.JARINIT
        SPass.INFO
        SPass.REWARD                      1:byte
        SPass.BONUS                       1:byte

        # Tax
        Player.TAXINFO
        Player.TAXRECEIVE                 AD:bool
        Player.TAXFORCEDRECEIVE
        Player.CHOICETAXEVENT             T1:int

        # Trade
        Trade.INFO
        Trade.SEND                        T1:double
        Trade.SCANCEL
        Trade.RACCEPT                     T1:double[]
        Trade.RREFUSE                     T1:double[]
        Trade.FORCETRADE                  AD:bool

        # Market
        Market.INFO
        Market.BUY                        M1:int
        Market.SELL                       M1:int
        Market.BLACK                      M1:int M2:int
        Market.EXCHANGE                   ExchangeGoods

        # Dispatch
        Dispatch.INFO
        Dispatch.START                    D1:int
        Dispatch.INIT
        Dispatch.SELL                     D1:double
        Dispatch.MOVEDEALER               D1:int
        Dispatch.NEWDEALER                AD:bool

        # Conscription
        Conscription.INFO
        Building.BUY                      C1:int
        Building.FREE

        # Promotion
        Promotion.INFO
        Promotion.PAY
        Promotion.DONATION

        # Research
        Research.INFO
        Research.UPGRADE                  R1:int

        # Building
        Building.INFO                     Bu1_a:double
        Building.UPGRADE                  RaiseBuilding

        # Bar
        Bar.INFO
        Bar.REFRESH
        Bar.TALKING

        # WaittingTime
        WaittingTime.INIT                 W1:double
        WaittingTime.CHECK

        # Hero
        Hero.LIST                         ListHeroes
        Hero.SCOUTLIST                    H1:bool
        Hero.START                        StartTraining
        Hero.END                          H1:double
        Hero.TYPE                         ChangeTraining
        Hero.ADDEXPLOIT                   ReadBooks
        Hero.ADDPOINT                     PayMaster
        Hero.RECRUIT                      H1:long
        Hero.FIRE                         H1:double
        ~Hero.CHECK                       H1:double
        Hero.REBIRTH                      H1:double
        Hero.CHANGEPOTEN                  H1:double
        Hero.RESETSTAT                    PractiseTalents
        Hero.CHANGESTAT                   H1:double
        Hero.CHANGESOLDIER                H1:double
        Hero.AWAKENING_LIST
        Hero.AWAKENING_COUNT              GiveToHero
        Hero.AWAKENING                    H1:double
        Hero.FIRSTHERO                    H1:int
        Hero.ADDSLOT

        # Item
        Item.PARTSLIST                    ListPlace
        Item.EQUIPLIST                    ListWorn
        Item.ALLDISMOUNT                  It2_a:double
        Item.EQUIP                        PutOnItem
        Item.DISMOUNT                     It4_a:double
        Item.SELL                         SellItem
        Item.BUY                          BuyItem
        Item.UPGRADE                      EnhanceItem
        Item.DOWNGRADE                    TakeDownItem
        Item.COMPOSITION                  PutTogether
        Item.ITEMLIST                     ListItems
        Item.REGISTER                     It10_a:double
        Item.OPEN                         OpenBoxes
        Item.REINFORCEMENT                AskSmith
        Item.RESETABILITY                 I1:double
        CashItem.LIST                     Ci1_a:int
        Item.CHANGEITEM                   ExchangeEquipment

        # Jewelry
        Jewelry.LIST
        Jewelry.EQUIP                     SetGem
        Jewelry.DISMOUNT                  TakeOutGem
        Jewelry.COMPOSITION               CombineGems
        Jewelry.CHANGE                    CutGems
        Jewelry.BUY                       BuyGems
        Jewelry.OPEN                      OpenSocket

        # BattleFormation
        BFormation.INFO
        BFormation.ARRANGE                ArrangeLineUp
        BFormation.SELECT                 ChooseFormation
        BFormation.PRESET                 B1:double
        BFormation.UNLOCK                 B1:int

        # SingleBattle
        SBattle.AREAINFO                  Ba01:int
        SBattle.START                     AttackArmy
        SBattle.COUNT                     S1:int
        SBattle.REWARD_AD                 AD:bool
        ~SBattle.SEEN

        # BattleReplay
        Replay.LIST                       R1:int
        Replay.INFO                       WatchArmyReplay

        # ConfederaionBattle
        CBattle.COUNT                     Cb1:int?
        CBattle.LOBBYJOIN
        ~CBattle.LOBBYEXIT
        CBattle.MAKEGAMEROOM              FoundParty
        CBattle.JOINGAMEROOM              Cb1:double
        CBattle.LEAVEGAMEROOM             Cb1:double
        CBattle.BREAKUP
        CBattle.KICK                      Cb1:double
        CBattle.START
        CBattle.INVITENPC

        # Colosseum
        Colosseum.INFO
        Colosseum.BUYCOUNT
        Colosseum.REQUITAL                C1:int
        Colosseum.INITTIME
        Colosseum.BATTLE                  C1:double
        Colosseum.REPLAY                  C1:double
        Colosseum.BUYITEM                 C1:int
        Colosseum.HEROINFO
        Colosseum.SETSTAT                 DrillForArena
        Colosseum.RETURNSTAT              UndoDrill
        Colosseum.EQUIP                   PutOnArenaGear
        Colosseum.RELEASE                 TakeOffArenaGear
        Colosseum.OEPNSLOT                OpenArenaPlace
        Colosseum.INITSLOT                C1:double
        Colosseum.RANDOM                  C1:double
        Colosseum.SETRANDOMSTAT           C1:double
        Colosseum.FORMATIONINFO
        Colosseum.SELECT                  C1:int
        Colosseum.ARRANGE                 ArrangeArenaTeam

        # Area
        Area.LIST                         ListNeighbours
        Area.ATTACK                       A1:double
        Area.OCCUPATION                   A1:double
        Area.INFO                         A1:double

        # City
        City.LIST                         C1:int
        City.MIGRATION                    C1:int
        City.INIT
        City.SELECT_COUNTRYTYPEID         C1:int
        Investment.INVESTMENT             GiveToCity

        # Occupation
        Occupation.INFO
        Occupation.LIBERATION             O1:double
        Occupation.SELECT                 O1:double
        Occupation.RELEASE

        # ResourceProduct
        Farm.LIST                         ListFarms
        Farm.OCCUPATION                   F1:double
        Farm.GIVEUP                       F1:double
        Farm.CHECK                        F1:double
        Farm.INFO                         F1:double
        Mine.LIST                         ListMines
        Mine.OCCUPATION                   M1:double
        Mine.GIVEUP                       M1:double
        Mine.CHECK                        M1:double
        Mine.INFO                         M1:double

        # Colony
        ColonyCity.INFO
        ColonyCity.LIST                   ListCamps
        Colony.MOVE                       C1:int
        Colony.PLUNDER                    PlunderColony
        Colony.SCAN                       C1:int
        Colony.ATTACK                     AttackCamp
        Colony.EXPLOSIVE                  BlastCamp
        Colony.BUYITEM                    C1:int
        Colony.INITMOVETIME
        Colony.RANKING                    C1:int
        Colony.RANKINGREQUITAL
        ColonyShop.LIST                   C1:int
        ColonyShop.BUY                    C1:int
        Colony.EXIT

        # Harbor
        Harbor.INFO                       H1:int
        Harbor.TRANSPORT
        Harbor.CONQUEST                   DeclareWar
        Harbor.GIVEUP
        Harbor.JOIN
        Harbor.EXIT
        Harbor.BUFF                       StrengthenSide
        Harbor.START                      H1:int
        Harbor.OPEN                       H1:int
        ~Harbor.REMAINTIME

        # WorkShop
        WorkShop.INFO
        WorkShop.ARTISAN
        WorkShop.VISIT                    W1:int
        WorkShop.RESET
        WorkShop.EMPLOY                   W1:int
        MakeShip.INFO
        MakeShip.REBIRTH                  W1:int
        MakeShip.LIST                     W1:int
        MakeShip.MAKE                     GatherShipwrights
        MakeShip.INIT
        MakeShip.JOIN                     W1:double
        MakeShip.CANCEL
        MakeShip.START
        MakeShip.LEAVE
        MakeShip.KICK                     W1:double
        MakeShip.MODE                     W1:int

        # Guild
        Guild.LIST                        ListGuilds
        Guild.CREATE                      FoundGuild
        Guild.SEARCH                      G1:string
        Guild.REQUEST                     G1:double
        Guild.SECESSION
        Guild.TRANSMISSION                G1:double
        Guild.MEMBERLIST                  G1:int
        Guild.KICK                        G1:double
        Guild.MMESSAGE                    G1:string
        Guild.TITLEUPGRADE
        Guild.MARKUPGRADE
        Guild.STATE
        Guild.NOTICE                      G1:string
        Guild.REQUESTLIST                 G1:int
        Guild.REQUESTCANCEL
        Guild.REQUESTACCEPT               G1:double
        Guild.REQUESTREFUSE               G1:double
        Guild.RESEARCH
        Guild.DONATION                    DonateToGuild
        Guild.DONATION_RESET
        Guild.SELECT                      G1:int
        Guild.GUILDNOTICE
        Guild.NEWNOTICE                   G1:string
        Guild.OPINIONLIST                 ListOpinions
        Guild.NEWOPINION                  WriteOpinion
        Guild.DELETEOPINION               EraseOpinion

        # Mail
        Mail.RECEIVELIST                  ListLetters
        Mail.SENDLIST                     M1:int
        Mail.DELETE                       ThrowLetterAway
        Mail.READ                         M1:double
        Mail.SEND                         SendLetter
        Mail.REPLAY                       M1:double
        Mail.REWARD                       TakeGifts
        Mail.ALLREWARD

        # Chatting
        ~Chattting.SENDMSG                cht01:string[] cht02:int cht03:string cht05:int cht04:any?

        # FaceBook
        FaceBook.REGISTER                 LinkAccount
        FaceBook.LEAVE                    F1:int
        FaceBook.FRIEND                   F1:double[]

        # Shop
        Point.PtList
        Point.BuyPt                       ClaimPurchase
        Point.BUYITEM                     1:int
        Point.BUYP2E                      1:int

        # Event
        Event.INFO                        E1:int
        Event.REQUITAL                    E1:int
        Event.FRIEND_INFO
        Event.FRIEND_ADD                  1:string

        # SummerEvent
        SEvent.JOIN
        SEvent.EXIT
        SEvent.MOVE                       S1:int
        SEvent.PLUNDER
        SEvent.SKILL                      UseSkill
        SEvent.BUFF                       S1:int
        SEvent.SCAN
        SEvent.BUYSKILL                   S1:int

        # Quest
        Quest.INFO
        Quest.REQUITAL                    Q1:int
        Quest.DREQUITAL                   Q1:int
        Quest.REQUITALALL
        Quest.ACCEPT                      Q1:int
        Quest.SREQUITAL
        Quest.GIVEUP
        Quest.RESET
        Quest.CLEAR

        # Bank
        Bank.LINK_QIRO                    1:string
        Bank.BANK_CHANGE_QIRO_ID          1:string
        Bank.INFO_QIRO
        Bank.EXCHANGE_QIRO                1:int

        # Game masters
        GM.ENTITYREFRESH                  ID:int
        """;

    /// <summary>
    /// Trimming comes before the filter for two reasons: it drops the indentation, so that '#' is
    /// the first character of a heading, and together with RemoveEmptyEntries it discards blank
    /// rows, so that row[0] always exists. It also takes off a carriage return if the source has
    /// such line ends. A '#' counts only at the start of a row; behind a command it would be parsed
    /// as a key or message and throw. ToDictionary throws on a repeated name, and as Parse has
    /// already removed the mark, "~Player.PING" and "Player.PING" would collide.
    /// </summary>
    static readonly Dictionary<string, CommandForm> Forms = Rows
        .Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
        .Where(row => row[0] != '#')
        .Select(CommandForm.Parse)
        .ToDictionary(form => form.Name);

    /// <summary>
    /// Must stay below Forms, because static fields are initialised in the order of the text and
    /// Forms would still be null here. Rows without a message are left out, as a dictionary takes
    /// no null key; those commands can be found by name only. Each message type may stand in just
    /// one row, since a second would throw as a duplicate key. That is why Farm.LIST and Mine.LIST
    /// name two records, ListFarms and ListMines: with a shared one, the type could no longer tell
    /// which command is meant.
    /// </summary>
    static readonly Dictionary<Type, CommandForm> FormsOfMessages = Forms.Values.Where(form => form.Message is not null).ToDictionary(form => form.Message!);

    /// <summary>
    /// A view of the dictionary's values, not a copy, with one form for each row that is neither
    /// blank nor a heading. Dictionary promises no order, so sort the forms where the order of the
    /// table matters. These are the same objects that both Get methods hand out, and their Keys
    /// arrays can be written to: changing an element would change the command for every other
    /// caller, so treat them as read-only.
    /// </summary>
    public static IReadOnlyCollection<CommandForm> All => Forms.Values;

    /// <summary>
    /// Takes the name as the table spells it, but without the mark: "Player.PING" gives a form
    /// without keys whose Overlay is false, while "~Player.PING" is not found. The comparison is
    /// exact, including upper and lower case, so a different spelling in a row or at a caller
    /// breaks the lookup. An unknown name throws KeyNotFoundException and null throws
    /// ArgumentNullException; there is no empty form to fall back on.
    /// </summary>
    public static CommandForm Get(string command) => Forms[command];

    /// <summary>
    /// Finds the command that a message belongs to, so that a caller holding the message need not
    /// know the name: typeof(PlunderColony) leads to the form of Colony.PLUNDER, with Overlay true
    /// as its row has no mark. The type must be exactly the one named in a row. Types that no row
    /// names, such as ColonyMap, throw KeyNotFoundException, so a new message record can be looked
    /// up here only once a row of the table names it.
    /// </summary>
    public static CommandForm Get(Type message) => FormsOfMessages[message];
}
