namespace Hairpin.Engine.Tests;

public sealed class PaintingTests : Page
{
    static readonly TextStyle Style = new(60, Color.White) { Outline = 6, OutlineColor = Color.Black };

    [Theory]
    [InlineData("Geschwindigkeitsbegrenzung", false)]
    [InlineData("Let go before the bar is full: a rested engine climbs further.", true)]
    [InlineData("バーが満タンになる前に指をはなすと、もっと遠くまで登れます。", true)]
    [InlineData("ปล่อยนิ้วก่อนแถบเต็มเพื่อให้เครื่องยนต์ได้พักและไต่ได้ไกลขึ้น", true)]
    public void A_long_text_stays_inside_its_rectangle_and_breaks_before_it_gets_tiny(string words, bool wraps)
    {
        var text = Put(Root, Box.Sized(400, 260), new Text { Value = words, Style = Style, Wraps = wraps });

        var painted = Extent(Painted());

        var room = text.RectTransform.CanvasRect.Transformed(Matrix3x2.CreateScale(0.5f)).Grow(4);
        Assert.Equal(painted, painted.Intersect(room));
        Assert.InRange(text.FittedSize, wraps ? 30 : 20, 59);
    }

    [Theory]
    [InlineData("/Users/alexander/Library/Application Support/Hairpin")]
    [InlineData(@"C:\Users\alexander\AppData\Local\Hairpin")]
    public void A_long_path_goes_on_in_another_line_before_it_gets_tiny(string path)
    {
        var text = Put(Root, Box.Sized(400, 260), new Text { Value = $"This is a file: {Localization.Path(path)}", Style = Style, Wraps = true });

        Assert.InRange(text.FittedSize, 30, 60);
    }

    [Theory]
    [InlineData(13, "そのナットは役に立つよ。|カードが引けるんだ。")]
    [InlineData(13, "最初の1つはおごりだよ。|受け取って！")]
    [InlineData(6, "お金は|宝箱から|出るよ。")]
    [InlineData(4, "オートマ|チックを|開こう。")]
    [InlineData(6, "Ouvre|vite !")]
    public void A_line_ends_with_a_phrase_unless_that_is_longer_than_the_line(float width, string lines)
    {
        var text = new ShapedText();
        text.Set(lines.Replace("|", lines[0] < 'ぁ' ? " " : ""));

        text.Break(width);

        Assert.Equal(lines.Replace(" ", "").Split('|').Select(line => line.Length), text.Lines.Select(line => line.EndGlyph - line.FirstGlyph));
    }

    [Fact]
    public void Words_that_belong_together_are_as_far_apart_as_others()
    {
        var (free, bound) = (new ShapedText(), new ShapedText());
        free.Set("RUST REPAIR");
        bound.Set("RUST\u00A0REPAIR");

        bound.Break(free.Width / 2);

        Assert.Equal(free.Width, bound.Width, 0.001f);
        Assert.Single(bound.Lines);
    }

    [Fact]
    public void A_thai_tone_mark_stands_above_the_vowel_that_is_above_the_letter()
    {
        Put(Root, Box.Fill, new Text { Value = "ที่", Style = new(200, Color.White) });

        float[] middles = [.. Painted().Chunk(4).Select(quad => Extent(quad).Center.Y)];

        Assert.True(middles is [var letter, var vowel, var tone] && vowel > letter + 15 && tone > vowel + 15, string.Join(", ", middles));
    }

    [Fact]
    public void Marks_colour_a_text_and_are_not_written()
    {
        Put(Root, Box.Fill, new Text
        {
            Value = "a<color=#FF0000>b</color>[c]<alpha=#00>d",
            Style = new(60, Color.White) { Highlight = Color.Black },
        });

        Assert.Equal([0xFFFFFFFF, 0xFF0000FF, 0xFF000000, 0], Painted().Chunk(4).Select(quad => quad[0].Color));
    }

    [Fact]
    public void A_mask_cuts_position_and_texture_alike_even_when_it_is_mirrored()
    {
        var mask = Put(Root, Box.Sized(200, 400), new Mask { IsEnabled = false });
        mask.Transform.LocalScale = new(-1, 1, 1);
        Put(mask.SceneObject, Box.Sized(400, 400), new Image { Sprite = new Disc(0) });
        var whole = Painted();

        mask.IsEnabled = true;
        var cut = Painted();

        Assert.Equal(new Rect(new(220, 380), new(320, 580)), Extent(cut));
        Assert.Equal((whole[2].Uv.X - whole[0].Uv.X) / 2, cut[2].Uv.X - cut[0].Uv.X, 1e-5f);
    }

    [Fact]
    public void A_list_fades_only_towards_an_edge_beyond_which_it_goes_on()
    {
        var view = Put(Root, Box.Sized(200, 400), new Mask());
        var content = Put(view.SceneObject, Box.Fill.TopPart(1000), new Image()).RectTransform;
        var list = view.SceneObject.Add(new ScrollRect { Content = content, Vertical = true });

        Assert.Equal((0, 255), Edges());
        list.NormalizedPosition = new(0, 0.5f);
        Assert.Equal((0, 0), Edges());
        list.NormalizedPosition = default;
        Assert.Equal((255, 0), Edges());

        static (int Bottom, int Top) Edges()
        {
            var painted = Painted();
            Assert.Equal(Rect.Around(Window / 2, new(100, 200)), Extent(painted));
            Assert.Contains(painted, corner => corner.Color >> 24 == 255);
            return ((int)(painted.MinBy(corner => corner.Position.Y).Color >> 24), (int)(painted.MaxBy(corner => corner.Position.Y).Color >> 24));
        }
    }

    [Theory]
    [InlineData(1, 256)]
    [InlineData(12, 512)]
    public void A_full_atlas_is_emptied_and_grows_only_for_a_frame_that_needs_it(int images, int size)
    {
        var batch = new InterfaceBatch(smallestAtlas: 256);
        var shown = Enumerable.Range(0, images).Select(_ => Put(Root, Box.Sized(200, 200), new Image())).ToList();

        for (var frame = 0; frame < 10; frame++)
        {
            foreach (var (index, image) in shown.Index()) image.Sprite = new Disc(frame * images + index);
            batch.Build(Window);

            var pieces = batch.Vertices.ToArray().Chunk(4).Select(quad => new Rect(quad[0].Uv, quad[2].Uv)).ToList();
            Assert.Equal(images, pieces.Count);
            Assert.All(pieces, piece => Assert.Single(pieces, piece.Overlaps));
        }
        Assert.Equal(size, batch.Atlas.Size);
    }

    [Theory]
    [InlineData(540, 960, 0, 0, 0.5f)]
    [InlineData(1000, 960, 230, 0, 0.5f)]
    [InlineData(1920, 1080, 0, 0, 0.75f)]
    [InlineData(2560, 1080, 320, 0, 0.75f)]
    [InlineData(270, 900, 0, 210, 0.25f)]
    public void After_a_resize_the_canvas_lies_in_the_middle_and_is_drawn_anew_at_its_size(
        int width, int height, int left, int bottom, float scale)
    {
        var batch = new InterfaceBatch();
        Put(Root, Box.Fill.LeftPart(320).BottomPart(320), new Image { Sprite = new Disc(0) });
        batch.Build(new(100, 100));

        batch.Build(new(width, height));

        Assert.Equal(new Rect(new(left, bottom), new Vector2(left, bottom) + new Vector2(320 * scale)), Extent(batch.Vertices.ToArray()));
        Assert.Equal(320 * scale + 2, batch.Atlas.Patches[^1].Width);
    }

    [Fact]
    public void A_label_in_the_world_stands_where_the_camera_sees_it_and_shrinks_with_distance()
    {
        var camera = Loop.Add(new SceneObject("Camera")).Add(new Camera());
        var label = Loop.Add(new SceneObject("Label") { Position = new(1, 2, 10) }.With(new Canvas { MetresPerUnit = 0.01f }));
        Put(label, Box.Around(0, 0, 100, 100), new Image());

        var near = Extent(Painted());
        Assert.InRange(Vector2.Distance(camera.WorldToCanvasPoint(label.Transform.Position) / 2, near.Center), 0, 0.5f);
        label.Transform.Position = new(1, 2, 20);
        Assert.Equal(near.Width / 2, Extent(Painted()).Width, 0.1f);
        label.Transform.Position = new(1, 2, -10);
        Assert.Empty(Painted());
    }

    [Fact]
    public void A_label_that_turns_with_its_object_is_seen_edge_on()
    {
        Loop.Add(new SceneObject("Camera")).Add(new Camera());
        var label = Loop.Add(new SceneObject("Label") { Position = new(0, 0, 10), Angles = new(0, 180, 0) }
            .With(new Canvas { MetresPerUnit = 0.01f, FacesCamera = false }));
        Put(label, Box.Around(50, 0, 100, 100), new Image());
        var flat = Extent(Painted());
        Assert.InRange(Vector2.Distance(new(270, 480), flat.Min with { Y = flat.Center.Y }), 0, 0.1f);

        label.Transform.LocalEulerAngles = new(0, 180 + 60, 0);
        Assert.Equal(flat.Size * new Vector2(0.5f, 1), Extent(Painted()).Size, new Nearly(1));
    }

    [Fact]
    public void A_mask_cuts_a_line_and_a_sharp_bend_makes_no_thorn()
    {
        var window = Put(Root, Box.Sized(400, 400), new Mask());
        var line = Put(window.SceneObject, Box.Fill, new Polyline { Width = 8 });
        line.Points.AddRange([new(-1000, 0), new(0, 0), new(-1000, 1), new(50, 2000), new(60, 0)]);

        var painted = Extent(Painted());

        var room = Rect.Around(Window / 2, new(200)).Grow(8);
        Assert.Equal(painted, painted.Intersect(room));
        Assert.InRange(painted.Height, 100, 216);
    }

    [Theory]
    [InlineData(1024, false)]
    [InlineData(512, true)]
    public void While_a_large_drawing_is_baked_the_screen_stays_as_it_was_and_then_changes_whole(int atlas, bool isEmptied)
    {
        using var gate = new ManualResetEventSlim();
        var batch = new InterfaceBatch(atlas);
        var image = Put(Root, Box.Sized(800, 800), new Image { Sprite = new Disc(0) });
        batch.Build(Window, mayLag: true);
        var before = batch.Vertices.ToArray();

        Put(Root, Box.Sized(40, 40), new Image());
        image.Sprite = new Slow(gate);
        for (var frame = 0; frame < 30; frame++)
        {
            batch.Build(Window, mayLag: true);
            Assert.Equal(before, batch.Vertices.ToArray());
            Assert.Equal(isEmptied, batch.KeepsOldTexture);
        }

        gate.Set();
        for (var frame = 0; frame < 60; frame++) batch.Build(Window, mayLag: true);
        Assert.Equal(2 * 4, batch.Vertices.Length);
        Assert.False(batch.KeepsOldTexture);
        Assert.Equal(isEmptied ? 1 : 2, batch.Atlas.Patches.Count(patch => patch.Width == 402));
    }

    [Fact]
    public void A_screen_that_waits_for_pixels_doesnt_stay_in_front_of_another_place()
    {
        Loop.Add(new SceneObject("Road")).Add(new Camera());
        var batch = new InterfaceBatch(1024);
        var road = Put(Root, Box.Sized(40, 40), new Image());
        batch.Build(Window, mayLag: true);

        road.SceneObject.Active = false;
        Put(Root, Box.Sized(800, 800), new Image { Sprite = new Disc(0) });
        Loop.Add(new SceneObject("Garage") { Position = new(0, -500, 0) }).Add(new Camera());
        batch.Build(Window, mayLag: true);

        Assert.Equal(402, Extent(batch.Vertices.ToArray()).Width, tolerance: 3);
    }

    [Fact]
    public void What_a_camera_sees_keeps_its_place_among_labels_that_come_and_a_screen_that_waits_for_pixels()
    {
        using var gate = new ManualResetEventSlim();
        Loop.Add(new SceneObject("Eye")).Add(new Camera());
        var label = Loop.Add(new SceneObject("Label") { Position = new(0, 0, 10) }.With(new Canvas { MetresPerUnit = 0.01f }));
        Put(Root, Box.Sized(40, 40), new Image());
        var figure = new SceneObject("Figure").Add(new Camera());
        var picture = Put(Root, Box.Around(300, 400, 200, 100), new CameraImage { Camera = figure, Studio = figure.SceneObject });
        Assert.NotSame(figure, Camera.Current);
        var batch = new InterfaceBatch(1024);
        batch.Build(Window, mayLag: true);

        Put(label, Box.Around(0, 0, 100, 100), new Image());
        Put(Root, Box.Sized(800, 800), new Image { Sprite = new Slow(gate) });
        for (var frame = 0; frame < 3; frame++)
        {
            if (frame == 2) gate.Set();
            batch.Build(Window, mayLag: frame < 2);

            var shown = Assert.Single(batch.Cameras);
            Assert.Equal((figure, new Vector2(100, 50)), (shown.Camera, shown.Pixels));
            Assert.Equal(new Rect(new(100, 735), new(200, 785)), Extent(batch.Vertices.Slice(shown.FirstVertex, 4).ToArray()));
        }

        picture.SceneObject.Active = false;
        Assert.False(figure.IsRunning);
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1280, 720)]
    [InlineData(540, 1150)]
    public void A_wide_backdrop_covers_the_window_at_the_scale_of_the_canvas_and_keeps_only_what_is_seen(int width, int height)
    {
        Put(Root, Box.Fill, new Backdrop { Sprite = Sprite.Named("maps/forest"), SmallestHeight = 1.25f });
        var (batch, window) = (new InterfaceBatch(), new Rect(Vector2.Zero, new(width, height)));

        batch.Build(window.Size);

        var whole = new Vector2(3840, 2400) * InterfaceBatch.ScaleFor(window.Size);
        var kept = batch.Atlas.Patches[^1];
        Assert.InRange(Vector2.Distance(window.Size, Extent(batch.Vertices.ToArray()).Size), 0, 0.1f);
        Assert.InRange(kept.Width, width, width + whole.X / 9);
        Assert.Equal(width, (batch.Vertices[2].Uv.X - batch.Vertices[0].Uv.X) * batch.Atlas.Size, 4f);
    }

    sealed class Nearly(float distance) : IEqualityComparer<Vector2>
    {
        public bool Equals(Vector2 a, Vector2 b) => Vector2.Distance(a, b) <= distance;
        public int GetHashCode(Vector2 value) => 0;
    }

    static InterfaceVertex[] Painted()
    {
        var batch = new InterfaceBatch();
        batch.Build(Window);
        return batch.Vertices.ToArray();
    }

    static Rect Extent(InterfaceVertex[] vertices) => new(
        vertices.Select(vertex => vertex.Position).Aggregate(Vector2.Min),
        vertices.Select(vertex => vertex.Position).Aggregate(Vector2.Max));

    sealed record Slow(ManualResetEventSlim Gate) : Drawing
    {
        public override void Draw(Sketch sketch, Vector2 size) => Gate.Wait(TimeSpan.FromSeconds(10));
    }

    sealed record Disc(int Number) : Drawing
    {
        public override void Draw(Sketch sketch, Vector2 size) => sketch.Circle(size / 2, size.X / 2, Color.White);
    }
}
