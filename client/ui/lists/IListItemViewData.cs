namespace Vorna;

/// <summary>For items of a list that show an entry's data.</summary>
public interface IListItemViewData<in T> where T : DListBoxItemDescription
{
    void SetData(T description);
}
