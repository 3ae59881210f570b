using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>Shows every value of a stream in a label, until the subscription is disposed.</summary>
public static class TextLabelExtension
{
    public static IDisposable SubscribeToText<T>(this Observable<T> source, Label label) =>
        source.Subscribe(label, static (value, label) => label.Text = $"{value}");

    public static IDisposable SubscribeToText<T>(this Observable<T> source, Label label, Func<T, string> selector) =>
        source.Subscribe((label, selector), static (value, state) => state.label.Text = state.selector(value));

    // Agreed names that nothing uses at present.
    public static IDisposable SubscribeToText(this Observable<string> source, Label label) =>
        source.Subscribe(label, static (text, label) => label.Text = text);
}
