using Vorna.Engine;

namespace Vorna;

/// <summary>Gives a text the font and look of its style in the player's language.</summary>
public class DTextLabelController : Component
{
    /// <summary>The font table names these.</summary>
    public enum StyleType
    {
        NONE = -1, BASIC, TITLE, BUTTON, BUTTON_OUTLINE = 100, OUTLINE_MYTOY = 200, OUTLINE_BIG_TITLE_WHITE, OUTLINE_BIG_TITLE_YELLOW, OUTLINE_BIG_TITLE_RED,
        OUTLINE_BIG_TITLE_BLUEGREEN, OUTLINE_WHITESTORKE, OUTLINE_LOBBY_BUTTON, OUTLINE_GAUGE_COUNT, OUTLINE_CHARACTEREXP_LEVELUP, OUTLINE_REWARD_NUMBER_STROKE
    }
}
