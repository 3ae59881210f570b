using Vorna.Protocol;

namespace Vorna.Server;

/// <summary>Ends a request with an error. Nothing that it has done so far counts.</summary>
sealed class Refusal(VORNA_ENUM_ErrCode code, string text = "") : Exception(text.Length == 0 ? code.ToString() : text)
{
    public VORNA_ENUM_ErrCode Code => code;
}
