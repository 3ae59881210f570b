using Vorna.Protocol;

namespace Vorna.Server;

/// <summary>Ends a request with an error and rolls back its changes.</summary>
sealed class Refusal(VORNA_ENUM_ErrCode code, string text = "") : Exception(text.Length == 0 ? code.ToString() : text)
{
    public VORNA_ENUM_ErrCode Code => code;
}
