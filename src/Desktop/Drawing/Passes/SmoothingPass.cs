using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>Draws the finished picture into the window with its stair steps blurred away, for much less than multisampling costs.</summary>
sealed class SmoothingPass(View view, Shaders shaders, GpuStore store)
{
    readonly Mesh _cover = new(
        "Over the window", [new() { Position = new(-1, -1, 0) }, new() { Position = new(3, -1, 0) }, new() { Position = new(-1, 3, 0) }],
        [0, 1, 2]);

    public void Draw(SceneTarget picture)
    {
        shaders.Smoothing.Use(view).Set("pixels", picture.Size);
        Rlgl.EnableTexture(picture.Texture);
        store.Draw(_cover);
    }
}
