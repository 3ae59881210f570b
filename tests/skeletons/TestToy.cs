/*
 * Builds a small skeleton from text, with numbers simple enough to check by hand. Data passes the
 * rig, the movements and the picture rectangles to RigReader; a test may add parts of its own.
 */
using Vorna.Engine;

namespace Vorna.Tests;

/// <summary>A body with an arm that holds a flag, and a face with two expressions.</summary>
static class TestToy
{
    /// <summary>
    /// Points are in pixels of the whole drawing, not relative to the parent, with y downwards: the
    /// arm is 100 above the root. The two face pictures become one slot, face, which shows
    /// face_idle at first.
    /// </summary>
    private const string Rig = """
        { "bones": [
            { "name": "root", "x": 100, "y": 200 },
            { "name": "arm", "parent": "root", "x": 100, "y": 100 },
            { "name": "flag", "parent": "arm", "x": 150, "y": 100, "level": true } ],
          "slots": [
            { "name": "body", "bone": "root" },
            { "name": "face_idle", "bone": "root" },
            { "name": "face_happy", "bone": "root", "shown": false },
            { "name": "flag", "bone": "flag" } ] }
        """;

    /// <summary>
    /// Turns and moves follow the drawing's downward y, so -90 ends as a rotation of 90 and -10 as
    /// a Y of 10.
    /// </summary>
    private const string Movements = """
        { "curves": { "soft": [0.4, 0, 0.6, 1] },
          "animations": {
            "rest": { "length": 1, "loop": true },
            "wave": { "length": 1, "loop": true,
              "bones": { "arm": { "turn": [[0, 0, "linear"], [1, -90]] } },
              "slots": { "face": { "show": [[0.5, "face_happy"]] }, "body": { "colour": [[0, "#FF000080"]] } },
              "events": [[0, "begin"], [0.5, "high"]] },
            "hop": { "length": 0.4, "loop": false, "bones": { "root": { "move": [[0, 0, -10]] } } },
            "wave_R": { "like": "wave", "bones": { "root": { "scale": [[0, -1, 1]] } } } } }
        """;

    /// <summary>
    /// Rectangles are left, top, width and height: the flag's reaches from 40 to 60 right of the
    /// root.
    /// </summary>
    public static SkeletonData Data(params RigPart[] more) => RigReader.Read("toy", Rig, Movements,
        [
            new("body", "toy/body", 80, 100, 40, 100), new("face_idle", "toy/face_idle", 90, 110, 20, 20),
            new("face_happy", "toy/face_happy", 90, 110, 20, 20), new("flag", "toy/flag", 140, 60, 20, 40), .. more,
        ], unit: 1);
}
