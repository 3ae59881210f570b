namespace Vorna.Sdk.Generator;

enum Kind { Number, Bool, Enum, Text, HeapText, KeptText, Bytes, Size, Object, This, EnumArray, Receiver }

/// <param name="Name">The C# name of the number type, enumeration, class or answer class.</param>
sealed record DataType(Kind Kind, string Name, bool MayBeNull = false)
{
    public static readonly DataType Pointer = new(Kind.Number, "nint");

    /// <summary>The arguments that a receiver gets.</summary>
    public Answer? Answer { get; init; }

    public bool IsObject => Kind is Kind.Object or Kind.This or Kind.EnumArray;

    public bool CanBeRefused => IsObject || Kind is Kind.Text or Kind.HeapText or Kind.Bytes;

    /// <summary>The type used at the native boundary.</summary>
    public string Native => Kind switch
    {
        Kind.Number => Name,
        Kind.Bool or Kind.Enum => "int",
        Kind.Bytes => "byte*",
        Kind.Size => "uint*",
        _ => "nint",
    };
}
