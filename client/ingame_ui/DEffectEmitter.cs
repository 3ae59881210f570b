using Vorna.Engine;

namespace Vorna;

/// <summary>Stands at the root of every effect's template.</summary>
public class DEffectEmitter : Component;
