using Vorna.Sdk;

namespace VORNA.Quib;

/// <summary>The answer of an asynchronous operation. The subclasses are generated from tables/service.txt.</summary>
public class DQuibResponse(bool isSuccess, Error? error)
{
    public bool IsSuccess => isSuccess;
    public Error? Error => error;

    /// <summary>False for a failure without an error object.</summary>
    public bool HasError => !isSuccess && error != null;
}

public class DQuibPossibleCacheResponse(bool isSuccess, bool isCache, Error? error) : DQuibResponse(isSuccess, error)
{
    public bool IsCache => isCache;
}
