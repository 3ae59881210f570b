namespace Vorna;

/// <summary>Common words that many screens use.</summary>
public enum COMMON_STRING_KEY
{
    NONE = -1, OK, CANCEL, CLOSE, QUIT, SELECT, PERMISSION, DENY, BUY, ASK, BACK, PLACE_HOLDER, MAX, MIN, FULL, LV, GUIDE, SCORE, LEVELUP,
    REQUEST, ON, OFF, GO, LEVEL, REWARD, GET, ALERT
}
