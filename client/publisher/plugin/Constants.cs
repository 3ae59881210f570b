/*
 * Holds the names and numbers that the game and the plugin must agree on.
 */
namespace Quartzfen;

public static class Constants
{
    /// <summary>The object to which the plugin sends its replies.</summary>
    public const string BRIDGE_OBJECT = "QuartzfenPlugin";

    public enum ResponseCode
    {
        /// <summary>
        /// This is 0 and the next member 1, by position, so a member inserted before them would
        /// shift the codes.
        /// </summary>
        SUCCESS,
        USER_CANCELD,
        ILLEGAL_ARGUMENT_EXCEPTION = -1000,
        JSON_PARSE_EXCEPTION = -1001,
        NULL_REFERENCE_EXCEPTION = -1002,
    }

    public enum Callbacks { onGrantPermissions, onGrantPermissionsFail }

    public enum NetworkState { NONE, WIFI, MOBILE_DATA }

    public static class Android
    {
        /// <summary>
        /// The names themselves are sent, behind a prefix: CAMERA goes out as
        /// "android.permission.CAMERA". Renaming a member changes the request.
        /// </summary>
        public enum Permission
        {
            READ_CALENDAR, WRITE_CALENDAR, CAMERA, READ_CONTACTS, WRITE_CONTACTS, GET_ACCOUNTS, ACCESS_FINE_LOCATION,
            ACCESS_COARSE_LOCATION, RECORD_AUDIO, READ_PHONE_STATE, CALL_PHONE, READ_CALL_LOG, WRITE_CALL_LOG, ADD_VOICEMAIL, USE_SIP,
            PROCESS_OUTGOING_CALLS, BODY_SENSORS, SEND_SMS, RECEIVE_SMS, READ_SMS, RECEIVE_WAP_PUSH, RECEIVE_MMS, READ_EXTERNAL_STORAGE,
            WRITE_EXTERNAL_STORAGE,
        }
    }
}
