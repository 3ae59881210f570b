/*
 * Turns the list from WiredMember.Of into one compiled delegate per type, called with the source
 * first and the target second. The target must already exist, since the delegate only fills it.
 */
using System.Collections.Concurrent;
using System.Linq.Expressions;

namespace Vorna.Engine;

/// <summary>Copies the wired members between two objects of one class, with code compiled on first use.</summary>
internal static class MemberCopy
{
    private static readonly ConcurrentDictionary<Type, Action<object, object>> Known = [];

    public static Action<object, object> Of(Type type) => Known.GetOrAdd(type, Make);

    private static Action<object, object> Make(Type type)
    {
        ParameterExpression from = Expression.Parameter(typeof(object)), to = Expression.Parameter(typeof(object));
        ParameterExpression original = Expression.Variable(type), copy = Expression.Variable(type);
        var steps = new List<Expression>
        {
            Expression.Assign(original, Expression.Convert(from, type)), Expression.Assign(copy, Expression.Convert(to, type)),
        };
        var value = Copier.Value;
        foreach (var member in WiredMember.Of(type))
        {
            Expression read = member.On(original);
            // Strings are immutable, so sharing the reference is enough. Other references go
            // through Copier.Value, which must wrap a static method because no instance is passed.
            if (!member.Type.IsValueType && member.Type != typeof(string))
                read = Expression.Convert(Expression.Call(value.Method, read), member.Type);
            // An assignment expression can't target a readonly field, so that case calls Set,
            // which writes through reflection and takes the value boxed.
            steps.Add(member.CanWrite ? Expression.Assign(member.On(copy), read)
                : Expression.Call(Expression.Constant(member), nameof(WiredMember.Set), null, to,
                    Expression.Convert(read, typeof(object))));
        }
        return Expression.Lambda<Action<object, object>>(Expression.Block([original, copy], steps), from, to).Compile();
    }
}
