namespace Vorna;

/// <summary>Which of a range's two lists is being painted.</summary>
public enum EDSkillInfoEditorRangeMode { None = -1, Target, Invoke, Count }

/// <summary>Constants shared by a range editor and its files.</summary>
public static class DSkillInfoEditorDefine
{
    public const int EDITOR_COORD_FACTOR = 2, FIELD_ORDER_FACTOR = 5;
    public const uint DEFAULT_GROUP_ID = 1;
    public static readonly IReadOnlyList<uint> DEFAULT_GROUP_IDS = [DEFAULT_GROUP_ID];

    // Agreed names that nothing uses at present.
    public const string SKILL_INFO_PATH = "Bundles/UNIT/CommonSkillInfo", SKILL_INFO_DEFAULT_NAME = "SkillInfo";
    public const float FIELD_LOCAL_POSITION_X = 2.5f;
}
