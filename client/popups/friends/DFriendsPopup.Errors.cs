/*
 * Turns the error of a friend request into a popup by trying three routes in order. The
 * already-friends code gets a text with the friend's name in it, codes known to TextKeyOf get a
 * text of their own, and the rest go to the general error popup.
 */
using Vorna.Protocol;
using static Vorna.Protocol.VORNA_ENUM_ErrCode;

namespace Vorna;

public sealed partial class DFriendsPopup
{
    /// <summary>Shows the error of a friend request.</summary>
    public static void OnErrorForFriend(DResponse response) => OnErrorForFriend(response, "");

    /// <inheritdoc cref="OnErrorForFriend(DResponse)"/>
    public static void OnErrorForFriend(DResponse response, string targetFriendName)
    {
        // The cast accepts a number without a named member; such a code ends up in the general
        // error popup.
        var code = (VORNA_ENUM_ErrCode)response.ErrorCode;
        if (code == ERR_GAMEFRIEND_ALREADY_FRIEND)
            PopupManager.OpenCommonPopup(StringDescriptor.GetString("Lobby_Friends_Error_AlreadyGameFriend", targetFriendName));
        else if (TextKeyOf(code) is { } key)
            PopupManager.OpenCommonPopup(StringDescriptor.GetString(key));
        else
            PopupManager.OpenErrorPopup(response);
    }

    /// <summary>
    /// Null means that the code has no text here. The keys are looked up as spelled, so correcting
    /// one means changing the string table too.
    /// </summary>
    private static string? TextKeyOf(VORNA_ENUM_ErrCode code) => code switch
    {
        ERR_QUIBFRIEND_EXCEED_DAILY_INVITE_LIMIT => "Lobby_Friends_Error_ExceedDailyInvite",
        ERR_QUIBFRIEND_ALREADY_PLAYING_FRIEND => "Lobby_Friends_Error_AlreadPlaying",
        ERR_QUIBFRIEND_ALREADY_INVITED_FRIEND => "Lobby_Friends_Error_AlreadQuibInvited",
        ERR_GAMEFRIEND_EXCEED_MY_LIMIT => "Lobby_Friends_Error_ExceedMyLimit",
        ERR_GAMEFRIEND_EXCEED_FRIEND_LIMIT => "Lobby_Friends_Error_ExceedFriendLimit",
        ERR_GAMEFRIEND_FRIEND_EXCEED_REQUEST_MAX => "Lobby_Friends_Error_ExceedFriendInviteLimit",
        ERR_GAMEFRIEND_EMPTY_NICKNAME => "Lobby_Friends_Error_NullNick",
        ERR_GAMEFRIEND_EMPTY_SEARCH_RESULT => "Lobby_Friends_Error_NotFindNick",
        ERR_GAMEFRIEND_ALREADY_INVITED_FRIEND => "Lobby_Friends_Error_AlreadInvited",
        _ => null,
    };
}
