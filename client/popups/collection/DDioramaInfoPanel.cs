/*
 * Offers FillInfo and Dispose with empty bodies, so calling them changes nothing.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

public sealed class DDioramaInfoPanel : Component
{
    public void FillInfo(Character character) { }
    public void Dispose() { }
}
