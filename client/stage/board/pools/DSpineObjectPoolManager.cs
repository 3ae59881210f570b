/*
 * Binds the generic pool manager to DSpineObject and adds no behaviour.
 */
namespace Vorna;

public sealed class DSpineObjectPoolManager : DPoolManager<DSpineObject>;
