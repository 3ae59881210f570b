/*
 * Gives the generic pool manager a concrete type for SkeletonGraphic.
 */
using Vorna.Engine;

namespace Vorna;

public sealed class DSkeletonGraphicPoolManager : DPoolManager<SkeletonGraphic>;
