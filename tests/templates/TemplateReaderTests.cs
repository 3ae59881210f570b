/*
 * Feeds small XML texts to a `TemplateReader` and checks the object tree, the rectangles or the
 * error messages that come out. `Reader` supplies the lookup for sprites and templates, and `Read`
 * adds the demand that nothing was reported, so tests of faulty text call `Reader` directly.
 * `TemplateSample` and the small types at the end are the target of the values: their field names,
 * `[Wired]` marks and defaults are part of what the tests expect, so a change there alters the
 * results.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class TemplateReaderTests : EngineTest
{
    /// <summary>
    /// Compared by reference only, so it needs no image.
    /// </summary>
    private static readonly Sprite Star = new("star", null!, default, default);

    /// <summary>
    /// The lookup gets the wanted type along with the name, so "star" is found only as a `Sprite`.
    /// Null means not found, which the reader turns into an error such as "there is no Sprite
    /// 'moon'".
    /// </summary>
    private static TemplateReader Reader(Dictionary<string, GameObject>? templates = null) => new("Popup.xml", (type, name) =>
        type == typeof(Sprite) && name == "star" ? Star : type == typeof(GameObject) ? templates?.GetValueOrDefault(name) : null);

    /// <summary>
    /// Errors are collected rather than thrown, so they are checked here before the result is used;
    /// otherwise a misread value would surface later as a puzzling mismatch.
    /// </summary>
    private static GameObject Read(string text, Dictionary<string, GameObject>? templates = null)
    {
        var reader = Reader(templates);
        var thing = reader.Read(text);
        Assert.Empty(reader.Errors);
        return thing!;
    }

    [Fact]
    public void Objects_components_and_every_kind_of_value_are_read()
    {
        // The sample names Body before Body is declared, so references can be resolved only once
        // the tree exists. "#Body" and "#Toy/Body" reach the same object, the second by its path
        // from the root.
        var toy = Read("""
            <Object name="Toy" tag="Player" layer="UI" position="1 2" scale="2" angle="90">
              <TemplateSample Label="Hi" _count="3" Speed="0.5" Kind="Second" Tint="#ff0000" Place="1,2" Margin="4" Picture="star"
                _body="#Body" _bodyObject="#Toy/Body" _renderer="#Body" Words="a, b" Others="#Body, #Toy">
                <Rows><Row Label="one"><Steps><Item>1</Item><Item>2</Item></Steps></Row><Row/></Rows>
                <Pair First="1"><Second>two</Second></Pair>
              </TemplateSample>
              <Object name="Body" active="false"><SpriteRenderer Order="7"/></Object>
            </Object>
            """);
        var sample = toy.Get<TemplateSample>()!;
        var body = toy.Find("Body")!;
        Assert.Equal("Toy", toy.Name);
        Assert.Equal("Player", toy.Tag);
        Assert.Equal(1, toy.Layer);
        Assert.Equal(new Vector3(1, 2, 0), toy.Transform.LocalPosition);
        // A single number scales x and y and leaves z at 1.
        Assert.Equal(new Vector3(2, 2, 1), toy.Transform.LocalScale);
        Assert.Equal(90, toy.Transform.LocalAngle, 3);
        Assert.False(body.ActiveSelf);
        Assert.Equal("Hi", sample.Label);
        Assert.Equal(3, sample.Count);
        Assert.Equal(0.5f, sample.Speed);
        Assert.Equal(SampleKind.Second, sample.Kind);
        Assert.Equal(new Color(1, 0, 0), sample.Tint);
        // One number for a `Border` counts for all four sides.
        Assert.Equal((new Vector2(1, 2), new Border(4, 4, 4, 4)), (sample.Place, sample.Margin));
        Assert.Same(Star, sample.Picture);
        // The same object is referred to three times, and the type of the field decides what is
        // stored: its transform, the object itself or its renderer.
        Assert.Equal((body.Transform, body, body.Get<SpriteRenderer>()), sample.Body);
        Assert.Equal(["a", "b"], sample.Words);
        Assert.Equal([body, toy], sample.Others);
        // The empty second Row still makes an element, with the default Label.
        Assert.Equal(["one", ""], sample.Rows.Select(row => row.Label));
        Assert.Equal([1, 2], sample.Rows[0].Steps);
        // First comes from an attribute and Second from a child element; Third is left out and
        // keeps its default.
        Assert.Equal(new SamplePair(1, "two"), sample.Pair);
    }

    [Fact]
    public void A_used_template_is_changed_without_touching_the_original()
    {
        var button = Read("""
            <Object name="Button"><TemplateSample Label="?" _body="#Icon" Picture="star"/>
              <Object name="Icon"><SpriteRenderer/></Object></Object>
            """);
        // Attributes of Use that aren't the object's own go to a component with such a field, in
        // the copy or below it: Label lands on the button's sample, Order on the renderer of Icon.
        // Set changes an object inside the copy and can give it children.
        var popup = Read("""
            <Object name="Popup">
              <Use Template="Button" name="Yes" Label="Yes"/>
              <Use Template="Button" name="No" position="0 -1" Label="No" Order="5">
                <Set at="Icon" active="false"><Object name="Dot"/></Set>
                <TemplateSample _count="9" Picture=""/>
              </Use>
              <TemplateSample _body="#No/Icon"/>
            </Object>
            """, new() { ["Button"] = button });
        var no = popup.Find("No")!;
        // The sample of the popup itself has an empty Label, so the filter leaves just the two
        // buttons.
        Assert.Equal(["Yes", "No"], popup.GetAllBelow<TemplateSample>().Where(s => s.Label != "").Select(s => s.Label));
        var sample = no.Get<TemplateSample>()!;
        var icon = no.Find("Icon")!;
        Assert.Equal("No", sample.Label);
        Assert.Equal(9, sample.Count);
        // The template's "#Icon" must lead to the icon of this copy, not to that of the template
        // or of the other button.
        Assert.Same(icon.Transform, sample.Body.Item1);
        Assert.Equal(5, icon.Get<SpriteRenderer>()!.Order);
        Assert.False(icon.ActiveSelf);
        Assert.NotNull(icon.Find("Dot"));
        // An empty Picture clears the sprite that the template had set, while "Yes" keeps it.
        Assert.Equal([Star, null], popup.GetAllBelow<TemplateSample>().Where(s => s.Label != "").Select(s => s.Picture));
        Assert.Same(icon.Transform, popup.Get<TemplateSample>()!.Body.Item1);
        // The template serves further uses, so the values overridden in the copies must not show
        // up in it.
        Assert.Equal(("?", 0), (button.Get<TemplateSample>()!.Label, button.Find("Icon")!.Get<SpriteRenderer>()!.Order));
    }

    /// <summary>
    /// The expected y counts upwards from the parent's lower edge. For 'top-left' it is 400 - 8 -
    /// 20 = 372. Margins go left, top, right, bottom, so '10 20 30 40' leaves 200 - 10 - 30 = 160
    /// by 400 - 20 - 40 = 340. A box gives left, top, width and height: 400 - 20 - 40 = 340,
    /// whatever the anchor.
    /// </summary>
    [Theory]
    [InlineData("anchor='top-left' position='8 -8' size='40 20'", 8, 372, 40, 20)]
    [InlineData("size='40 20' anchor='bottom'", 80, 0, 40, 20)]
    [InlineData("anchor='stretch' margins='10 20 30 40'", 10, 40, 160, 340)]
    [InlineData("anchor='stretch-top' height='50'", 0, 350, 200, 50)]
    [InlineData("anchor='stretch-right' width='50' margins='8'", 150, 8, 50, 384)]
    [InlineData("box='10 20 30 40'", 10, 340, 30, 40)]
    [InlineData("box='10 20 30 40' anchor='stretch-bottom'", 10, 340, 30, 40)]
    public void Rectangles_have_short_forms(string attributes, float x, float y, float width, float height)
    {
        var rect = (RectTransform)Read($"<Rect size='200 400' pivot='0 0'><Rect name='A' {attributes}/></Rect>").Transform[0];
        // The parent's pivot is its lower left corner, so adding the child's own offset to its
        // local position gives the child's lower left corner as seen from there.
        Assert.Equal(new Rect(x, y, width, height),
            new Rect(rect.LocalPosition.X + rect.Rect.X, rect.LocalPosition.Y + rect.Rect.Y, rect.Width, rect.Height));
    }

    /// <summary>
    /// Each text has its fault after the line break, hence the 2 in the expected message. 'String'
    /// is a type but no component, `_hidden` is a field without `[Wired]`, and an enum takes names
    /// but not numbers. A lone '#' does find an object, which merely lacks the renderer.
    /// </summary>
    [Theory]
    [InlineData("<Object>\n<Nothing/></Object>", "there is no component 'Nothing'")]
    [InlineData("<Object>\n<String/></Object>", "there is no component 'String'")]
    [InlineData("<Object>\n<Use Template='x'/></Object>", "there is no template 'x'")]
    [InlineData("<Object>\n<TemplateSample Colour='1'/></Object>", "TemplateSample has no field 'Colour'")]
    [InlineData("<Object>\n<TemplateSample _hidden='1'/></Object>", "TemplateSample has no field '_hidden'")]
    [InlineData("<Object>\n<TemplateSample Speed='fast'/></Object>", "'fast' is not a number")]
    [InlineData("<Object>\n<TemplateSample Kind='1'/></Object>", "'1' is not one of First, Second")]
    [InlineData("<Object>\n<TemplateSample _body='#Body'/></Object>", "there is no object '#Body'")]
    [InlineData("<Object>\n<TemplateSample _renderer='#'/></Object>", "the object '#' has no SpriteRenderer")]
    [InlineData("<Object>\n<TemplateSample Picture='moon'/></Object>", "there is no Sprite 'moon'")]
    [InlineData("<Object>\n<Object anchor='top'/></Object>", "anchor: only a Rect has this")]
    [InlineData("<Object>\n<Object colour='red'/></Object>", "no component of Object or below has a field 'colour'")]
    [InlineData("<Object>\n<Object layer='Attic'/></Object>", "layer: There is no layer 'Attic'.")]
    public void An_error_is_reported_with_its_line_and_the_rest_is_still_read(string text, string what)
    {
        var reader = Reader();
        Assert.NotNull(reader.Read(text));
        // One fault must give exactly one error, without others following from it.
        Assert.Equal($"Popup.xml(2): error TEMPLATE: {what}", Assert.Single(reader.Errors).ToString());
    }

    [Fact]
    public void Invalid_xml_gives_no_template()
    {
        var reader = Reader();
        Assert.Null(reader.Read("<Object>\n<Object></Object>"));
        Assert.Equal(2, Assert.Single(reader.Errors).Line);
    }
}

public enum SampleKind { First, Second }

/// <summary>
/// Third has a default so that a template may omit it.
/// </summary>
public sealed record SamplePair(int First, string Second, bool Third = false);

/// <summary>
/// Filled from a Row element: Label by attribute, Steps by the Item elements inside.
/// </summary>
[Wired]
public sealed class SampleRow
{
    public string Label = "";
    public List<int> Steps = [];
}

/// <summary>
/// Has a field for each kind of value that the tests write. Public fields can be set as they are,
/// private ones only with `[Wired]`.
/// </summary>
public sealed class TemplateSample : Component
{
    public string Label = "";
    public float Speed;
    public SampleKind Kind;
    public Color Tint;
    public Vector2 Place;
    public Border Margin;
    public Sprite? Picture;
    public List<string> Words = [];
    public GameObject[] Others = [];
    public List<SampleRow> Rows = [];
    public SamplePair? Pair;
    [Wired] private int _count;
    [Wired] private Transform? _body;
    [Wired] private GameObject? _bodyObject;
    [Wired] private SpriteRenderer? _renderer;
    /// <summary>
    /// Lacks `[Wired]`, so a template that names it gets the "has no field" error. Being 1, it
    /// leaves `Count` equal to `_count`.
    /// </summary>
    private readonly int _hidden = 1;

    public int Count => _count * _hidden;
    public (Transform?, GameObject?, SpriteRenderer?) Body => (_body, _bodyObject, _renderer);
}
