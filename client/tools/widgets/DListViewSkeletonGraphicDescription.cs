using System.ComponentModel;
using System.Runtime.CompilerServices;
using Vorna.Engine;

namespace Vorna;

/// <summary>An entry of a <see cref="DListViewSkeletonGraphic"/>. Its row updates when a property changes.</summary>
public sealed class DListViewSkeletonGraphicDescription : INotifyPropertyChanged
{
    private SkeletonData? skeletonDataAsset;
    private string name = "";
    private int val;

    public event PropertyChangedEventHandler? PropertyChanged;

    public SkeletonData? SkeletonDataAsset { get => skeletonDataAsset; set => Set(out skeletonDataAsset, value); }
    public string Name { get => name; set => Set(out name, value); }
    public int Value { get => val; set => Set(out val, value); }

    private void Set<T>(out T stored, T value, [CallerMemberName] string property = "")
    {
        stored = value;
        Changed(property);
    }

    public void Changed(string property) => PropertyChanged?.Invoke(this, new(property));
}
