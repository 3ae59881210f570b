namespace Vorna;

/// <summary>The data of a list entry, whether visible or not.</summary>
public abstract class DListBoxItemDescription
{
}
