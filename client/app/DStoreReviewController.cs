using Vorna.Engine;

namespace Vorna;

/// <summary>Asks for a review at a good moment.</summary>
public sealed class DStoreReviewController : Component, IVornaComponent
{
    public void Init() { }

    public void InvokeStoreReview() { }
}
