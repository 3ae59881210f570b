using System.Runtime.InteropServices;

namespace Vorna.StandIn;

/// <summary>The callbacks that the wrapper has registered with one library.</summary>
sealed unsafe class Caller
{
    // Places in the order of registration.
    private const int InvalidOperation = 5, OutOfMemory = 8, AnyOther = 10;
    private const int Argument = 0, ArgumentNull = 1, ArgumentOutOfRange = 2;

    private static readonly Dictionary<string, nint> KeptTexts = [];

    public nint[] ExceptionCallbacks { get; set; } = [];
    public nint[] ExceptionArgumentCallbacks { get; set; } = [];
    public nint StringCallback { get; set; }

    public static nint Function(nint address) => address != 0 ? address : throw new ArgumentNullException("callback");

    public static string ReadText(nint address, string name) => Marshal.PtrToStringUTF8(address) ?? throw new ArgumentNullException(name);

    /// <summary>Reads a text that the caller has left on the C heap, and frees it. The null address is the empty text.</summary>
    public static string TakeText(nint address)
    {
        string text = Marshal.PtrToStringUTF8(address) ?? "";
        NativeMemory.Free((void*)address);
        return text;
    }

    /// <summary>A text that is never freed.</summary>
    public static nint KeepText(string text) =>
        KeptTexts.TryGetValue(text, out nint address) ? address : KeptTexts[text] = Marshal.StringToCoTaskMemUTF8(text);

    /// <summary>
    /// For entries after which the caller doesn't look for a failure: a report would be raised by a later, unrelated call.
    /// A refused argument just gives the default result; anything else is a fault of the stand-in.
    /// </summary>
    public static void PassOver(Exception failure)
    {
        if (failure is not ArgumentException)
            Console.Error.WriteLine($"The SDK's stand-in failed: {failure}");
    }

    /// <summary>A copy that the caller has made on its own heap, and frees.</summary>
    public nint GiveText(string? text)
    {
        if (text == null || StringCallback == 0)
            return 0;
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
            string message = refused.Message.Replace($" (Parameter '{refused.ParamName}')", ""); // the caller adds that again
            ((delegate* unmanaged[Cdecl]<nint, nint, void>)ExceptionArgumentCallbacks[kind])(loan.Of(message), loan.Of(refused.ParamName));
        }
        else if (ExceptionCallbacks.Length > 0)
        {
            int kind = failure switch { InvalidOperationException => InvalidOperation, OutOfMemoryException => OutOfMemory, _ => AnyOther };
            ((delegate* unmanaged[Cdecl]<nint, void>)ExceptionCallbacks[kind])(loan.Of(failure.Message));
        }
    }
}
