/*
 * Gives the spine and effect object tables one shared row shape, so a field changed here affects
 * both managers that load it.
 */
namespace Vorna;

/// <summary>The text tables "DioramaEnvObjectTable" and "DioramaEffectTable".</summary>
public sealed class DioramaEnvObjectInfoData : TextTable<DioramaEnvObjectInfoData.DioramaEnvObjectInfo>
{
    public sealed class DioramaEnvObjectInfo
    {
        public int Index, Id;
        public string Series = "", Character = "", ResId = "", BaseAnim = "", InteractionAnim = "", DioramaResourceID = "";
    }
}
