using Vorna.Protocol;
using VORNA.Network.Request;

namespace VORNA.Network.Request
{
    public partial class Login
    {
        /// <summary>"KR", "JP" and so on; the digits of a country that has no name here.</summary>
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
