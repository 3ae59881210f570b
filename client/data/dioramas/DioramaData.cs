/*
 * Describes the rows that DDioramaDataDescriptor copies from, where strings and the step list
 * start empty rather than null, so a value left unset does not surface as null.
 */
namespace Vorna;

/// <summary>The text table "DioramaTable".</summary>
public sealed class DioramaData : TextTable<DioramaData.Diorama>
{
    public sealed class Diorama
    {
        public int Index, Id;
        public string Series = "", DioramaName = "", ResId = "", Behavior = "";
        public int MaxLevel;
        public string ShadowType = "";
        public int DioBuffId;
        public List<DioramaStep> DioramaStepList = [];
    }

    public sealed class DioramaStep
    {
        public int EleNum, RewId, RewNum;
    }
}
