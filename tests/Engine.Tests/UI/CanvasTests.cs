/*
 * Checks which graphics the canvases draw, in what order and with what alpha. Make builds objects
 * that carry a Counter, a graphic whose quad holds in Uv2 an index into the static list Names.
 * Draw fills the draw list and turns those indices back into names, so a test can compare one
 * string. Names and Fills are shared by all Counters, and Dispose has to empty them for the next
 * test.
 */
using System.Numerics;

namespace MonsterFive.Engine.Tests;

public class CanvasTests : SceneTest
{
    private readonly DrawList _list = new();

    [Fact]
    public void CanvasesLieAboveEachOtherByOrderAndThenByTheirTree()
    {
        // The inner canvas sets no order and stays with popup, ahead of the second popup of the
        // same order 1. The top canvas comes last by its order 5, although it enters the scene
        // first.
        var popup = Make("popup", new Canvas { Order = 1 }, Make("inner", new Canvas()));
        var lifted = Make("lifted", new Canvas { Order = 3 });
        Scenes.Add(Make("top", new Canvas { Order = 5 }));
        Scenes.Add(Make("home", new Canvas(), popup, lifted, Make("last"), Make("second popup", new Canvas { Order = 1 })));
        Assert.Equal("home, last, popup, inner, second popup, lifted, top", Draw());

        // Without its canvas the object falls back to its place among the children of home, before
        // last.
        lifted.Get<Canvas>()!.Destroy();
        // Now behind the second popup in the tree, which decides between equal orders. The inner
        // canvas moves along.
        popup.SiblingIndex = 3;
        Assert.Equal("home, lifted, last, second popup, popup, inner, top", Draw());
    }

    [Fact]
    public void OnlyWhatIsOnWithAllCanvasesAboveItShows()
    {
        var lifted = Make("lifted", new Canvas { Order = 3 });
        var window = Make("window", new Canvas(), Make("label"), lifted);
        var home = Make("home", new Canvas(), window, Make("off"));
        home.Children[1].Get<Graphic>()!.Enabled = false;
        Scenes.Add(home);
        var probe = new CanvasProbe();
        window.Children[0].Add(probe);
        Assert.Equal("home, window, label, lifted", Draw());

        // Hides the lifted canvas below it too, although that one is enabled and has an order of
        // its own.
        window.Get<Canvas>()!.Enabled = false;
        Assert.Equal("home", Draw());
        Assert.Equal(1, probe.Changes);
        // A canvas that is off hides its components but does not disable them.
        Assert.True(probe.IsActiveAndEnabled);
        window.Get<Canvas>()!.Enabled = true;
        home.Active = false;
        Assert.Equal("", Draw());
    }

    [Fact]
    public void FadersMultiplyAndReachLiftedCanvases()
    {
        var lifted = Make("lifted", new Canvas { Order = 3 });
        var group = Make("group", new GroupFader { Alpha = 0.5f }, lifted);
        Scenes.Add(Make("home", new Canvas(), group));
        home().Add(new GroupFader { Alpha = 0.5f });
        Draw();
        // Half of 255 is 127.5, drawn as 128. Group and lifted lie under both faders, so a quarter
        // remains: 63.75, drawn as 64.
        Assert.Equal([128, 64, 64], Alphas());
        group.Get<GroupFader>()!.Alpha = 0;
        // At alpha 0 the graphics are left out of the list altogether, not drawn transparent.
        Assert.Equal("home", Draw());

        static SceneObject home() => Scenes.FindByName("home")!;
    }

    [Fact]
    public void WhatLiesOutsideAMaskIsNotDrawn()
    {
        var inside = Make("inside");
        var outside = Make("outside");
        var mask = Make("mask", new Mask(), inside, outside);
        mask.Put(Place.At(0, 0, 100, 100));
        inside.Put(Place.At(50, 50, 100, 100));
        // Begins at x = 100, where the mask ends: a shared edge is not enough to be drawn.
        outside.Put(Place.At(100, 0, 100, 100));
        Scenes.Add(Make("home", new Canvas(), mask, Make("after")));
        Assert.Equal("home, mask, inside, after", Draw());
    }

    [Fact]
    public void ASteadyPageAllocatesNothingAndKeepsItsMeshes()
    {
        Scenes.Add(Make("home", new Canvas(), [.. Enumerable.Range(0, 300).Select(i => Make("item"))]));
        Draw();
        // Lets the page settle, so that what the first frames allocate is not counted.
        Step(3);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 10; i++)
        {
            Frame.Step(1 / 60.0);
            // These two calls stand here in place of the helper Draw, whose list and string would
            // count as allocations.
            _list.Begin(View.Canvas);
            Canvases.Draw(_list);
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // One for home and 300 for the items, first drawing included: no mesh was filled twice.
        Assert.Equal(301, Counter.Fills);
    }

    [Fact]
    public void AGraphicThatFailsIsMissingAlone()
    {
        var broken = Make("broken");
        broken.Add(new Broken());
        Scenes.Add(Make("home", new Canvas(), broken, Make("after")));
        // The object broken is still named because its Counter draws; only the second graphic on
        // it fails.
        Assert.Equal("home, broken, after", Draw());
        Assert.Single(Logged);
    }

    /// <summary>Names of what is drawn, the lowest first.</summary>
    private string Draw()
    {
        _list.Begin(View.Canvas);
        Canvases.Draw(_list);
        var names = new List<string>();
        // A Counter makes one quad of four vertices, so every fourth vertex starts another object.
        // A mesh that is kept between draws still finds its name, as entries are only added while
        // a test runs.
        for (var i = 0; i < _list.Vertices.Length; i += 4)
            names.Add(Counter.Names[(int)_list.Vertices[i].Uv2.X]);
        return string.Join(", ", names);
    }

    /// <summary>
    /// Reads the list as the last Draw left it, so Draw has to come first.
    /// </summary>
    private List<int> Alphas()
    {
        var alphas = new List<int>();
        for (var i = 0; i < _list.Vertices.Length; i += 4)
            alphas.Add(_list.Vertices[i].Color.A);
        return alphas;
    }

    private static UIObject Make(string name, params UIObject[] children) => Make(name, null, children);

    private static UIObject Make(string name, Component? component, params UIObject[] children)
    {
        var item = new UIObject(name, Place.Fill) { Components = [new Counter()], Children = children };
        if (component != null)
            item.Add(component);
        return item;
    }

    public override void Dispose()
    {
        Counter.Names.Clear();
        Counter.Fills = 0;
        base.Dispose();
    }

    /// <summary>A quad whose vertices tell which object they belong to.</summary>
    private sealed class Counter : Graphic
    {
        public static readonly List<string> Names = [];
        public static int Fills;

        protected override void Fill(Mesh mesh)
        {
            Fills++;
            // Must come before the vertices are marked, since they take the index of the last
            // entry.
            Names.Add(Object.Name);
            mesh.AddQuad(Object.LocalRect, Rect.Unit, Color);
            foreach (ref var vertex in mesh.Vertices)
                vertex.Uv2 = new Vector2(Names.Count - 1, 0);
        }
    }

    private sealed class Broken : Graphic
    {
        protected override void Fill(Mesh mesh) => throw new InvalidOperationException("no shape");
    }

    private sealed class CanvasProbe : Component
    {
        public int Changes { get; private set; }

        protected override void OnCanvasChanged() => Changes++;
    }
}
