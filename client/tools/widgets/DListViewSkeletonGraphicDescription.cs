/*
 * Holds the skeleton, name and number of one list entry and raises PropertyChanged on each
 * assignment, which a listening row answers by filling itself again.
 */
using System.ComponentModel;
using System.Runtime.CompilerServices;
using Vorna.Engine;

namespace Vorna;

/// <summary>An entry of a <see cref="DListViewSkeletonGraphic"/>. Its row updates when a property changes.</summary>
public sealed class DListViewSkeletonGraphicDescription : INotifyPropertyChanged
{
    private SkeletonData? _skeletonData;
    private string _name = "";
    private int _value;

    public event PropertyChangedEventHandler? PropertyChanged;

    public SkeletonData? SkeletonDataAsset { get => _skeletonData; set => Set(out _skeletonData, value); }
    public string Name { get => _name; set => Set(out _name, value); }
    public int Value { get => _value; set => Set(out _value, value); }

    /// <summary>
    /// The compiler passes the name of the calling property, so setting Name reports "Name". The
    /// value is stored before the event, so listeners read the new one. Equal values are reported
    /// too.
    /// </summary>
    private void Set<T>(out T stored, T value, [CallerMemberName] string property = "")
    {
        stored = value;
        Changed(property);
    }

    public void Changed(string property) => PropertyChanged?.Invoke(this, new(property));
}
