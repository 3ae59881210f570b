/*
 * Binds R3 streams to renderers, images, sliders and text fields by writing each arriving value
 * into the property. The overloads with a selector convert the value and then go through the plain
 * ones, so the way a property is set is decided in one place. A subscription lasts until its
 * stream ends or the caller disposes it; nothing here ties it to the life of the component.
 */
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>Streams that set a property of a component to every value. Dispose what they return.</summary>
public static class DEngineComponentExtensions
{
    /// <summary>
    /// The renderer is passed along as the subscription's state, so the lambda can be static and
    /// captures nothing.
    /// </summary>
    public static IDisposable SubscribeToSpriteRenderer(this Observable<Sprite?> source, SpriteRenderer renderer) =>
        source.Subscribe(renderer, static (value, target) => target.Sprite = value);

    // Agreed names that nothing uses at present.
    public static IDisposable SubscribeToSpriteRenderer<T>(this Observable<T> source, SpriteRenderer renderer, Func<T, Sprite?> selector) =>
        source.Select(selector).SubscribeToSpriteRenderer(renderer);
}

/// <inheritdoc cref="DEngineComponentExtensions"/>
public static class DEngineUIComponentExtensions
{
    public static IDisposable SubscribeToImage(this Observable<Sprite?> source, Image image) =>
        source.Subscribe(image, static (value, target) => target.Sprite = value);
    public static IDisposable SubscribeToSlider(this Observable<float> source, Slider slider) =>
        source.Subscribe(slider, static (value, target) => target.Value = value);
    public static IDisposable SubscribeToInputField(this Observable<string> source, TextField field) =>
        source.Subscribe(field, static (value, target) => target.Value = value);

    // Agreed names that nothing uses at present.
    public static IDisposable SubscribeToImage<T>(this Observable<T> source, Image image, Func<T, Sprite?> selector) =>
        source.Select(selector).SubscribeToImage(image);

    /// <summary>
    /// For example, a selector that divides by 100f turns a value of 30 into a slider value of 0.3.
    /// </summary>
    public static IDisposable SubscribeToSlider<T>(this Observable<T> source, Slider slider, Func<T, float> selector) =>
        source.Select(selector).SubscribeToSlider(slider);

    public static IDisposable SubscribeToInputField<T>(this Observable<T> source, TextField field, Func<T, string> selector) =>
        source.Select(selector).SubscribeToInputField(field);
}
