/*
 * Pairs two bounds as an immutable value, without checking their order.
 */
namespace Vorna;

public readonly record struct DRange<T>(T Min, T Max);
