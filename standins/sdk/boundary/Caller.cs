using System.Runtime.InteropServices;

namespace Vorna.StandIn;

/// <summary>The callbacks that the wrapper has registered with one library.</summary>
sealed unsafe class Caller
{
    // Indices in the order of registration.
    private const int InvalidOperation = 5, OutOfMemory = 8, AnyOther = 10;
    private const int Argument = 0, ArgumentNull = 1, ArgumentOutOfRange = 2;

    private static readonly Dictionary<string, nint> KeptTexts = [];

    public nint[] ExceptionCallbacks { get; set; } = [];
    public nint[] ExceptionArgumentCallbacks { get; set; } = [];
    public nint StringCallback { get; set; }

    public static nint Function(nint address) => address != 0 ? address : throw new ArgumentNullException("callback");

    public static string ReadText(nint address, string name) => Marshal.PtrToStringUTF8(address) ?? throw new ArgumentNullException(name);

    /// <summary>Reads and frees a string that the caller has allocated on the C heap. A null pointer gives an empty string.</summary>
    public static string TakeText(nint address)
    {
        string text = Marshal.PtrToStringUTF8(address) ?? "";
        NativeMemory.Free((void*)address);
        return text;
    }

    /// <summary>Returns a native string that is never freed.</summary>
    public static nint KeepText(string text) =>
        KeptTexts.TryGetValue(text, out nint address) ? address : KeptTexts[text] = Marshal.StringToCoTaskMemUTF8(text);

    /// <summary>
    /// For entries whose caller doesn't check for a failure, so that a report would be thrown by a later, unrelated call. A rejected
    /// argument just gives the default result; anything else is a bug in the stand-in.
    /// </summary>
    public static void Ignore(Exception failure)
    {
        if (failure is not ArgumentException)
            Console.Error.WriteLine($"The SDK's stand-in failed: {failure}");
    }

    /// <summary>Returns a copy on the caller's heap, which the caller frees.</summary>
    public nint GiveText(string? text)
    {
        if (text == null || StringCallback == 0) return 0;
        using var loan = new Loan();
        return ((delegate* unmanaged[Cdecl]<nint, nint>)StringCallback)(loan.Of(text));
    }

    public void Report(Exception failure)
    {
        using var loan = new Loan();
        if (failure is ArgumentException refused && ExceptionArgumentCallbacks.Length > 0)
        {
            int kind = refused switch
            {
                ArgumentNullException => ArgumentNull,
                ArgumentOutOfRangeException => ArgumentOutOfRange,
                _ => Argument,
            };
            string message = refused.Message.Replace($" (Parameter '{refused.ParamName}')", "");   // the caller adds that again
            ((delegate* unmanaged[Cdecl]<nint, nint, void>)ExceptionArgumentCallbacks[kind])(loan.Of(message), loan.Of(refused.ParamName));
        }
        else if (ExceptionCallbacks.Length > 0)
        {
            int kind = failure switch { InvalidOperationException => InvalidOperation, OutOfMemoryException => OutOfMemory, _ => AnyOther };
            ((delegate* unmanaged[Cdecl]<nint, void>)ExceptionCallbacks[kind])(loan.Of(failure.Message));
        }
    }
}
