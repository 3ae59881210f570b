/*
 * Gives the shape of a loading tip row, whose strings start empty rather than null.
 */
namespace Vorna;

/// <summary>The text table "LoadingTipTable".</summary>
public sealed class LoadingData : TextTable<LoadingData.Loading>
{
    public sealed class Loading
    {
        public int Id;
        public string SceneName = "";
        public int TipType;
        public string TipDescKey = "", TipResId = "";
    }
}
