/*
 * Turns a wired member, found by class and name, into compiled delegates that carry its value as a
 * Vector4. Of looks in the cache first, then gets the member from WiredMember and a pair of
 * conversions from Numbers, and the constructor compiles both around the access to the member.
 * Sprites have no conversion and go through GetObject and SetObject instead.
 */
using System.Linq.Expressions;
using System.Numerics;

namespace Vorna.Engine;

/// <summary>Reads and writes a wired member as up to four floats without allocating, so that clips can animate it every frame.</summary>
internal sealed class MemberAccess
{
    /// <summary>
    /// Failed lookups are stored as null too, so that a missing or unsuitable member is searched
    /// for once.
    /// </summary>
    private static readonly Dictionary<(Type, string), MemberAccess?> Known = [];

    /// <summary>
    /// Get and Set stay null for a Sprite member, so check the kind of member before calling them.
    /// </summary>
    public readonly Func<object, Vector4> Get = null!;
    public readonly Action<object, Vector4> Set = null!;
    public readonly Func<object, object?> GetObject;
    public readonly Action<object, object?> SetObject;

    /// <summary>Null if the class has no such member or its type can't be animated.</summary>
    public static MemberAccess? Of(Type type, string name)
    {
        if (Known.TryGetValue((type, name), out var known)) return known;
        var member = WiredMember.Find(type, name);
        return Known[(type, name)] = member == null || Numbers(member.Type) == null && member.Type != typeof(Sprite)
            ? null
            : new MemberAccess(type, member);
    }

    private MemberAccess(Type type, WiredMember member)
    {
        GetObject = member.Get;
        SetObject = member.Set;
        if (Numbers(member.Type) is not { } form) return;
        var owner = Expression.Parameter(typeof(object));
        var value = Expression.Parameter(typeof(Vector4));
        // The delegates cast the object to the type passed to Of, so an instance of an unrelated
        // class throws InvalidCastException.
        var place = member.On(Expression.Convert(owner, type));
        Get = Expression.Lambda<Func<object, Vector4>>(Expression.Invoke(form.From, place), owner).Compile();
        Set =
            Expression.Lambda<Action<object, Vector4>>(Expression.Assign(place, Expression.Invoke(form.To, value)), owner, value).Compile();
    }

    /// <summary>
    /// Components that a type doesn't use are zero. An int is rounded, so 2.6 is written as 3, and
    /// a bool becomes true from 0.5 on. Enums report the type code of their underlying integer,
    /// hence the extra test.
    /// </summary>
    private static (LambdaExpression From, LambdaExpression To)? Numbers(Type type) => Type.GetTypeCode(type) switch
    {
        TypeCode.Single => Form(x => new Vector4(x, 0, 0, 0), v => v.X),
        TypeCode.Double => Form<double>(x => new Vector4((float)x, 0, 0, 0), v => v.X),
        TypeCode.Int32 when !type.IsEnum => Form(x => new Vector4(x, 0, 0, 0), v => (int)MathF.Round(v.X)),
        TypeCode.Boolean => Form(x => new Vector4(x ? 1 : 0, 0, 0, 0), v => v.X >= 0.5f),
        _ when type == typeof(Vector2) => Form(x => new Vector4(x, 0, 0), v => new Vector2(v.X, v.Y)),
        _ when type == typeof(Vector3) => Form(x => new Vector4(x, 0), v => new Vector3(v.X, v.Y, v.Z)),
        _ when type == typeof(Color) => Form(x => Tweens.ToVector(x), v => Tweens.ToColor(v)),
        _ => null
    };

    private static (LambdaExpression, LambdaExpression)? Form<T>(Expression<Func<T, Vector4>> from, Expression<Func<Vector4, T>> to) =>
        (from, to);
}
