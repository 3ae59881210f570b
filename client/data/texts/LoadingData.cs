namespace Vorna;

/// <summary>The text table "LoadingTipTable".</summary>
public sealed class LoadingData
{
    public List<Loading> dataList = [];

    public sealed class Loading
    {
        public int Id;
        public string SceneName = "";
        public int TipType;
        public string TipDescKey = "", TipResId = "";
    }
}
