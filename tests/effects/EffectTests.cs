/*
 * Checks particle systems, trails and meshes by running frames and then counting particles or
 * reading pixels of the picture. Loop.Advance moves the whole engine by frames of about a sixtieth
 * of a second, while system.Advance moves one system by a chosen time. The tests that read pixels
 * first add a camera with a black background, so that what is drawn stands out.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class EffectTests : EngineTest
{
    private static readonly Sprite Dot = Sprite.Of(Texture.White) with { TexelsPerUnit = 4 };

    private static ParticleSystem Add(Transform? parent = null)
    {
        var system = new GameObject("effect", parent).Add<ParticleSystem>();
        system.Sprites = [Dot];
        return system;
    }

    [Fact]
    public void A_burst_waits_for_its_delay_lives_and_ends()
    {
        var system = Add();
        (system.StartDelay, system.Duration, system.Burst, system.Life) = (0.1f, 0.2f, 5, 0.5f);
        // After 5 frames the delay of 0.1 seconds isn't over, and after 8 it is. At 28 frames,
        // about 0.47 seconds, delay and duration have passed but the particles live on until about
        // 0.6. At 38 frames they are gone.
        Loop.Advance(5);
        Assert.Equal((true, 0), (system.IsAlive, system.Count));
        Loop.Advance(3);
        Assert.Equal(5, system.Count);
        Loop.Advance(20);
        Assert.False(system.IsPlaying);
        Assert.True(system.IsAlive);
        Assert.Equal(5, system.Count);
        Loop.Advance(10);
        Assert.False(system.IsAlive);

        // Again, as a pool would reuse it: switched off and on.
        system.Play();
        Loop.Advance(10);
        Assert.Equal(5, system.Count);
        // Switching off drops the particles at once, and switching on begins again with the delay.
        system.GameObject.SetActive(false);
        Assert.False(system.IsAlive);
        system.GameObject.SetActive(true);
        Loop.Advance(5);
        Assert.Equal((true, 0), (system.IsAlive, system.Count));
    }

    /// <summary>
    /// In 1.99 seconds a looping system gives 60 * 1.99, about 119 particles, and one that doesn't
    /// loop stops at 60. Bursts of two add 4 * 2 = 8 or 8 * 2 = 16. A life of 10 seconds keeps any
    /// from dying before the count.
    /// </summary>
    [Theory]
    [InlineData(false, 0, 60)]
    [InlineData(true, 0, 119)]
    [InlineData(false, 0.25f, 68)]   // four bursts of two
    [InlineData(true, 0.25f, 135)]   // eight
    public void The_rate_holds_whatever_the_frames(bool loop, float burstEvery, int expected)
    {
        // With 8 frames each step owes about 15 particles, with 400 less than a third of one, so
        // fractions have to be carried over from frame to frame.
        foreach (int frames in new[] { 8, 120, 400 })
        {
            var system = Add();
            (system.Loop, system.Rate, system.Life) = (loop, 60, 10);
            if (burstEvery > 0) (system.Burst, system.BurstEvery) = (2, burstEvery);
            for (int i = 0; i < frames; i++) system.Advance(1.99f / frames);
            Assert.InRange(system.Count, expected - 2, expected + 2);
        }
    }

    [Fact]
    public void All_below_go_along_and_a_stop_lets_the_last_ones_live()
    {
        var parent = Add();
        var child = Add(parent.Transform);
        // Kept from starting by itself, so that its particles below can only come from the
        // parent's Play.
        child.PlaysAtOnce = false;
        child.Clear();
        foreach (var system in new[] { parent, child }) (system.Loop, system.Rate) = (true, 60);
        parent.Play();
        Loop.Advance(30);
        Assert.InRange(child.Count, 29, 30);
        parent.Stop();
        Loop.Advance(20);
        Assert.Equal((false, true), (child.IsPlaying, child.IsAlive));
        parent.Restart();
        Loop.Advance(1);
        // Restart clears the old particles, so one frame at 60 a second leaves a single one in
        // each.
        Assert.Equal((1, 1), (parent.Count, child.Count));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Particles_stay_behind_only_in_the_world(bool inWorld)
    {
        new GameObject("camera").Add<Camera>().Background = Color.Black;
        var system = Add();
        (system.InWorld, system.Burst, system.Speed, system.Life) = (inWorld, 1, 0, 9);
        Loop.Advance(1);
        // The one particle has no speed and was born at the origin. In the world it stays there,
        // otherwise it moves along to x = 2.
        system.Transform.Position = new Vector3(2, 0, 0);
        Loop.Advance(1);
        Assert.Equal(inWorld ? (Color.White, Color.Black) : (Color.Black, Color.White), (Pixel(new(0, 0)), Pixel(new(2, 0))));
    }

    [Fact]
    public void A_trail_placed_anew_draws_no_line_from_its_old_place()
    {
        new GameObject("camera").Add<Camera>().Background = Color.Black;
        var trail = new GameObject("trail").Add<Trail>();
        (trail.Sprite, trail.EndColor, trail.Width, trail.EndWidth, trail.Life) = (Dot, Color.White, 0.5f, 0.5f, 1);
        Loop.Advance(1);
        trail.Transform.Position = new Vector3(1, 0, 0);
        Loop.Advance(1);
        // First the ordinary case: moved while switched on, the trail covers the point halfway
        // between its two places.
        Assert.Equal(Color.White, Pixel(new(0.5f, 0)));

        trail.GameObject.SetActive(false);
        trail.GameObject.SetActive(true);
        trail.Transform.Position = new Vector3(1, 3, 0);
        Loop.Advance(2);
        // The first point lies on the old line and the second halfway between the old place and
        // the new one; neither may be drawn.
        Assert.Equal((Color.Black, Color.Black), (Pixel(new(0.5f, 0)), Pixel(new(1, 1.5f))));
    }

    [Fact]
    public void A_mesh_shows_its_outline_filled()
    {
        new GameObject("camera").Add<Camera>().Background = Color.Black;
        var mesh = new GameObject("mesh").Add<MeshRenderer>();
        mesh.Points = [new(0, 0), new(2, 0), new(2, 2), new(0, 2)];
        mesh.Color = new Color(0, 1, 0);
        Loop.Advance(1);
        // The first point lies outside the triangle of the first three corners, so it is green
        // only if the rest of the square is filled too. The second is just left of the outline.
        Assert.Equal((new Color(0, 1, 0), Color.Black), (Pixel(new(0.5f, 1.5f)), Pixel(new(-0.5f, 1))));
    }
}
