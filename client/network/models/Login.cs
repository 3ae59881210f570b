using Vorna.Protocol;
using VORNA.Network.Request;

namespace VORNA.Network.Request
{
    public partial class Login
    {
        /// <summary>"KR", "JP" and so on; the numeric code for an unknown country.</summary>
        public string serviceCountryCode = null!;
    }
}

namespace VORNA.Network
{
    public static partial class VORNA_RES_LoginConverter
    {
        static partial void Finish(VORNA_RES_Login message, Login model) =>
            model.serviceCountryCode = ((VORNA_ENUM_Country)message.country).ToString();
    }
}
