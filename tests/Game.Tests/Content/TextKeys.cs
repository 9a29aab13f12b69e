/*
 * Joins three sources of text keys in All: the words listed in Named, the names of
 * MonsterDef.Attribute, and one key for each NetErrorCode that is not in Silent. A new member of
 * either enum therefore brings its key along by itself, and needs a text or, for an error without
 * an alert, an entry in Silent. A key that code spells out has to be added to Named by hand.
 */
namespace MonsterFive.Game.Tests;

/// <summary>Keys of texts that code asks for by name, whatever the tables hold.</summary>
public static class TextKeys
{
    /// <summary>
    /// Any white space separates two keys, so line breaks and indentation do not matter, but a key
    /// cannot contain a space. Two keys without a space between them would become a single one. The
    /// spelling is kept as it stands, capitals included.
    /// </summary>
    private const string Named =
        """
        AccountBtn_Connected AccountBtn_Disconnected AccountNotFound AdChestNotification_Description
        AdChestNotification_Title AZ battle_req_send_error ChangeLanguageMsg ChangeLanguageTitle
        ChestUnlockedNotification_Description ChestUnlockedNotification_Title Claimed conn_err_mm_state
        connecting_friend_mm_state connecting_mm_state currency_name_gems currency_name_gold currency_name_rainbowStones
        CurSeasonInfo_Long CurSeasonInfo_Short DailyChestNotification_Description DailyChestNotification_Title DaysShorthand
        EggNotification_Description EggNotification_Title EggOpenText EmailAddressNotAvailable evolution_text EXP FILE_MSG FILE_TITLE free
        friend_declined_battle friend_delete_confirmation_message friend_mm_warning friendship_req_send_error
        friendship_req_send_error_friend_max_friends friendship_req_send_error_max_friends friendship_req_sent
        GenericAccountRecoveryError GenericLoginError GenericRegisterError HoursShorthand HowDoYouLookLike ingame_state
        Interrupted InvalidEmailAddress InvalidEmailOrPassword level LEVEL_ASC LEVEL_DESC MAINTENANCE_MSG MAINTENANCE_TITLE
        MAX MinutesShorthand MonsterPack NET_ERR NoContactEmailAddressFound NotEnoughRBStones NUMBER OffersTabLabel
        offline_state online_state OPPONENT_LEFT_TITLE pending_state Player_already_friend Player_not_found Player_pending
        PlayerWantsTofight PleaseOpenChest PleaseOpenEgg purchase_error RATE_US_POPUP_CANCEL_BUTTON_LABEL
        RATE_US_POPUP_FEEDBACK_BUTTON_LABEL RATE_US_POPUP_HIGH_RATING_MESSAGE RATE_US_POPUP_LOW_RATING_MESSAGE
        RATE_US_POPUP_MESSAGE RATE_US_POPUP_POSTPONE_BUTTON_LABEL RATE_US_POPUP_RATE_BUTTON_LABEL
        RATE_US_POPUP_REFUSE_BUTTON_LABEL RATE_US_POPUP_TITLE RecolorTitle report_descriptionTooShort report_invalidMail
        report_summaryTooShort RetryButton_Text search_opponent_mm_state Season SeasonRestarting_Long SeasonRestarting_Short
        Starter0Description Starter1Description Starter2Description sync_mm_state Tutorial17_Goodluck
        Tutorial17_HowDoYouLookLike Tutorial1_AreYouReadyToChoose Tutorial1_ConfirmStarter_0 Tutorial1_ConfirmStarter_1
        Tutorial1_ConfirmStarter_2 Tutorial1_GoodChoice Tutorial1_LetsBattle Tutorial1_Wellcome Tutorial2_TimeToAttack
        Tutorial3_GoToTeamBuilder Tutorial3_OpenChest Tutorial3_YouLearnedANewSkill Tutorial4_UseSecondSkill
        Tutorial6_OpenEgg Tutorial7_DragAndDrop Tutorial7_GoToTeamTab Tutorial7_UseDodgeSkill Tutorial8_IntroduceYourself
        TutorialOpponentName Unavailable UPDATE_BTN UPDATE_MSG UPDATE_TITLE UPDATING_MSG UPDATING_TITLE waiting_for_players
        YouPlayerName
        """;

    /// <summary>A game that lost its connection in the background restarts without an alert.</summary>
    private static readonly NetErrorCode[] Silent = [NetErrorCode.DISCONNECTED_IN_BACKGROUND];

    /// <summary>
    /// The null array makes Split cut at white space, and the cast is needed to choose between its
    /// overloads. An error code X becomes "NET_ERR_X", while the plain "NET_ERR" comes from Named.
    /// The list is built anew on each access, and a key that occurs in two of the sources would
    /// appear twice.
    /// </summary>
    public static IEnumerable<string> All =>
    [
        .. Named.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries),
        .. Enum.GetNames<MonsterDef.Attribute>(),
        .. Enum.GetValues<NetErrorCode>().Except(Silent).Select(code => $"NET_ERR_{code}"),
    ];
}
