namespace Vorna.Engine;

/// <summary>A value that the tasks of one tree pass to each other. In a tree's text <c>$Name</c> binds a field to one.</summary>
public abstract class SharedVariable
{
    /// <summary>Parses a literal value from a tree's text.</summary>
    internal abstract void Read(string text);
}

/// <inheritdoc/>
public class SharedVariable<T> : SharedVariable
{
    public T? Value { get; set; }

    internal override void Read(string text) =>
        Value = ValueParsers.Of(typeof(T)) is { } read ? (T)read(text) : throw new FormatException("expected a $variable");

    public override string ToString() => Value?.ToString() ?? "null";
}
