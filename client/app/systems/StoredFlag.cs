using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>A badge's flag that survives a restart. Each change goes into the stored settings, as 1 or 0.</summary>
internal sealed class StoredFlag(string key) : ReactiveProperty<bool>(StoredSettings.GetInt(key) == 1)
{
    protected override void OnValueChanged(bool value) => StoredSettings.Set(key, value ? 1 : 0);
}
