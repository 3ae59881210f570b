namespace Vorna.StandIn;

partial class Error
{
    public const int NoError = 0;

    public Error() { }

    public Error(int code, string message) => (Code, Message) = (code, message);

    public bool HasError() => Code != NoError;
}
