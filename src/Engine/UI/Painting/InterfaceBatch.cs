using System.Runtime.InteropServices;

namespace Hairpin.Engine;

/// <summary>
/// The whole interface of one frame as quads of one texture, but for what cameras see. It is built anew every frame: pixels cost time,
/// quads don't.
/// </summary>
public sealed class InterfaceBatch
{
    const int LargestAtlas = 8192;
    const int MostFramesBehind = 12;
    const int MostFramesBehindOnePicture = 60;

    /// <summary>No camera moves as far in a frame: it shows another place.</summary>
    const float CutMetres = 50;

    readonly Painter _painter = new();
    readonly List<InterfaceVertex> _lastPicture = [];
    readonly List<CameraQuad> _lastCameras = [];
    readonly int _smallestAtlas;
    Vector3 _lastEye;
    int _labelVertices;
    int _lastLabelVertices;
    int _framesBehind;

    public InterfaceBatch(int smallestAtlas = 2048)
    {
        _smallestAtlas = smallestAtlas;
        Task.Run(PictureFiles.ReadAll);
    }

    public Atlas Atlas => _painter.Atlas;

    /// <summary>The atlas is being filled anew, and the vertices still show what it held before: its patches have to wait.</summary>
    public bool KeepsOldTexture { get; private set; }

    /// <summary>Four for each quad, from the back to the front.</summary>
    public ReadOnlySpan<InterfaceVertex> Vertices => _painter.Vertices;

    /// <summary>The quads among them that show a camera's picture instead of the atlas, from the back to the front.</summary>
    public IReadOnlyList<CameraQuad> Cameras => _painter.Cameras;

    /// <summary>Nothing is seen of the world behind it.</summary>
    public bool HidesWorld { get; private set; }

    /// <summary>It shows the same as in the frame before.</summary>
    public bool IsStill { get; private set; }

    /// <summary>Window pixels for each canvas unit.</summary>
    public static float ScaleFor(Vector2 window)
    {
        var page = Canvas.SizeFor(window);
        return MathF.Min(window.X / page.X, window.Y / page.Y);
    }

    /// <param name="mayLag">
    /// The frame doesn't wait for pixels that are still being baked. The screens stay as they last looked until all are there, so
    /// the world moves on and nothing is seen half made. They don't stay in front of another place, such as the garage.
    /// </param>
    public void Build(Vector2 window, bool mayLag = false)
    {
        Atlas.Collect(wait: false);

        // Without an end to it, a screen that needs new pixels in every frame would never be shown. A large picture may take longer.
        var patience = Atlas.FramesBaked >= MostFramesBehind ? MostFramesBehindOnePicture : MostFramesBehind;
        mayLag &= _framesBehind < patience && (_framesBehind == 0 || Atlas.IsBaking);

        var eye = Camera.Current?.Transform.Position ?? _lastEye;
        mayLag &= Vector3.Distance(eye, _lastEye) < CutMetres;
        _lastEye = eye;

        var scale = ScaleFor(window);
        if (scale != _painter.Scale || Atlas.Size == 0)
        {
            Atlas.Clear(scale > 0.75f ? 2 * _smallestAtlas : _smallestAtlas);
            mayLag = false;
        }
        var isAnotherPage = Canvas.Size != Canvas.SizeFor(window);
        Canvas.Follow(window);
        WindowEdge.Surplus = scale > 0 ? (window.Y / scale - Canvas.Size.Y) / 2 : 0;
        WindowSide.Surplus = scale > 0 ? (window.X / scale - Canvas.Size.X) / 2 : 0;
        Layouts.RebuildAll();
        if (isAnotherPage)
            Layouts.RebuildAll();       // what is as high as its words was measured in its old width
        Paint(window, scale);

        // First without what earlier frames left behind; if this frame alone is too much, with a larger texture.
        for (var size = Atlas.Size; Atlas.IsFull && size <= LargestAtlas; size *= 2)
        {
            mayLag &= size == Atlas.Size;
            KeepsOldTexture = true;
            Atlas.Clear(size);
            Paint(window, scale);
        }

        if (Atlas.IsBaking && mayLag)
        {
            RepeatLastPicture();
            return;
        }
        if (Atlas.IsBaking)
        {
            Atlas.Collect(wait: true);
            Paint(window, scale);
        }
        RememberPicture();
    }

    /// <summary>Labels go on following the world, unless their pixels have moved in the atlas.</summary>
    void RepeatLastPicture()
    {
        _framesBehind++;
        var (from, earlierFrom) = KeepsOldTexture ? (0, 0) : (_labelVertices, _lastLabelVertices);
        _painter.Replace(from, _lastPicture, _lastCameras, earlierFrom);
    }

    void RememberPicture()
    {
        var before = MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(_lastPicture));
        IsStill = Cameras.Count == 0 && Atlas.Patches.Count == 0 && MemoryMarshal.AsBytes(Vertices).SequenceEqual(before);
        HidesWorld = _painter.HidesWorld;
        (_framesBehind, _lastLabelVertices, KeepsOldTexture) = (0, _labelVertices, false);
        _lastPicture.Clear();
        _lastPicture.AddRange(Vertices);
        _lastCameras.Clear();
        _lastCameras.AddRange(_painter.Cameras);
    }

    void Paint(Vector2 window, float scale)
    {
        _painter.Begin(window, scale);
        _labelVertices = 0;
        if (scale <= 0) return;
        (Vector3, Matrix4x4)? eye =
            Camera.Current is { } camera ? (camera.Transform.Position, camera.FromEye * camera.Projection(window)) : null;
        var visitor = new Visitor(_painter);
        var toWindow = Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(Vector2.Round((window - Canvas.Size * scale) / 2));
        for (var i = Math.Max(Canvas.All.FindLastIndex(static canvas => canvas.HidesOthers), 0); i < Canvas.All.Count; i++)
        {
            var canvas = Canvas.All[i];
            if ((canvas.IsInWorld ? Project(canvas, eye, window) : toWindow) is { } matrix)
                CanvasWalk.Run(canvas, matrix, _painter.Window, ref visitor);
            if (canvas.IsInWorld) _labelVertices = Vertices.Length;
        }
    }

    static Matrix3x2? Project(Canvas label, (Vector3 Place, Matrix4x4 ToClip)? eye, Vector2 window)
    {
        if (eye is not var (from, camera)) return null;
        if (Vector4.Transform(label.Transform.Position - from, camera) is not { W: > 0.5f } clip) return null;
        var place = (clip.AsVector2() / clip.W + Vector2.One) * window / 2;
        if (!label.FacesCamera)
        {
            // A label is small: to its edges the picture of its plane is as good as even.
            var (across, up) = (PixelsAlong(-label.Transform.Right), PixelsAlong(label.Transform.Up));
            return new Matrix3x2(across.X, across.Y, up.X, up.Y, place.X, place.Y);
        }

        var pixelsPerMetre = new Vector3(camera.M12, camera.M22, camera.M32).Length() / clip.W * window.Y / 2;
        return Matrix3x2.CreateScale(label.MetresPerUnit * pixelsPerMetre) * Matrix3x2.CreateTranslation(place);

        Vector2 PixelsAlong(Vector3 direction)
        {
            var way = Vector4.Transform(new Vector4(direction * label.MetresPerUnit, 0), camera);
            return (way.AsVector2() - clip.AsVector2() / clip.W * way.W) / clip.W * window / 2;
        }
    }

    readonly struct Visitor(Painter painter) : CanvasWalk.IVisitor
    {
        public bool Visit(SceneObject sceneObject, in CanvasWalk.Placement placement)
        {
            if (placement.Alpha <= 0) return false;
            foreach (var component in sceneObject.Components)
            {
                if (component is not Graphic { IsEnabled: true, Color.A: > 0 } graphic) continue;
                (painter.Matrix, painter.Alpha) = (placement.Matrix, placement.Alpha);
                (painter.Clip, painter.Clear) = (placement.Clip, placement.Clear);
                graphic.Paint(painter, placement.Rect);
            }
            return true;
        }
    }
}
