namespace VORNA.Quib;

/// <summary>The answer of one of the publisher's web services: an error or a message.</summary>
public sealed class DQuibServiceResponse<T>
{
    public sealed class Error
    {
        public string code = "", message = "";
    }

    public Error? error;
    public T? message;

    public bool HasError() => error != null;
    public string ErrorCode() => error!.code;
    public string ErrorMessage() => error!.message;
    public T? GetMessage() => message;
}
