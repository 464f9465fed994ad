using System.IO.Compression;
using SharpGLTF.Validation;
using Gltf = SharpGLTF.Schema2;

namespace Hairpin.Engine;

/// <summary>
/// Turns a binary glTF file into a <see cref="Model"/>. The file is right-handed and the game is not: z is negated, and every
/// triangle goes the other way round. A part with a material takes its slot from that; a part without one is scenery, whose first
/// texture coordinates are two slots of the palette, and whose second ones lie in a lightmap. Scenery may also move: tools/roads/kit.py.
/// </summary>
static class ModelReader
{
    static readonly Vector3 Mirror = new(1, 1, -1);

    public static Model Read(string name, byte[] file)
    {
        try
        {
            var root = Gltf.ModelRoot.ReadGLB(Unpack(file), new Gltf.ReadSettings { Validation = ValidationMode.Skip });
            var materials = root.LogicalMaterials.Select(ReadMaterial).ToArray();
            var meshes = root.LogicalMeshes.Select(mesh => ReadMesh(mesh, materials)).ToArray();
            List<ModelNode> nodes = [];
            foreach (var node in root.DefaultScene.VisualChildren) ReadNode(node, null, meshes, nodes);
            return new Model(name, nodes);
        }
        catch (Exception error)
        {
            // Broken bytes surface as any kind of exception, depending on where they lie.
            throw new ReadableException($"The model '{name}' is damaged. Put a sound copy of it into the content folder.", error);
        }
    }

    static MemoryStream Unpack(byte[] file)
    {
        if (file is not [0x1f, 0x8b, ..]) return new MemoryStream(file);

        var unpacked = new MemoryStream(file.Length * 4);
        using var packed = new GZipStream(new MemoryStream(file), CompressionMode.Decompress);
        packed.CopyTo(unpacked);
        unpacked.Position = 0;
        return unpacked;
    }

    static ModelNode ReadNode(Gltf.Node source, ModelNode? parent, Mesh[] meshes, List<ModelNode> all)
    {
        var place = source.LocalTransform.GetDecomposed();
        var node = new ModelNode
        {
            Name = source.Name ?? "",
            Parent = parent,
            Mesh = source.Mesh is null ? null : meshes[source.Mesh.LogicalIndex],
            Position = place.Translation * Mirror,
            Rotation = place.Rotation with { X = -place.Rotation.X, Y = -place.Rotation.Y },
            Scale = place.Scale,
        };
        all.Add(node);
        node.Children = [.. source.VisualChildren.Select(child => ReadNode(child, node, meshes, all))];
        return node;
    }

    static Material ReadMaterial(Gltf.Material source)
    {
        var material = new Material(source.Name ?? "");
        if (source.FindChannel("BaseColor") is { Color: var linear })
            material.SetColor(Material.BaseColor, new Color(MathF.Sqrt(linear.X), MathF.Sqrt(linear.Y), MathF.Sqrt(linear.Z), linear.W));
        if (source.FindChannel("MetallicRoughness") is { } surface)
        {
            material.SetFloat(Material.Reflectance, float.Lerp(0.05f, 0.6f, surface.GetFactor("MetallicFactor")));
            material.SetFloat(Material.Smoothness, 1 - surface.GetFactor("RoughnessFactor"));
        }
        return material;
    }

    static Mesh ReadMesh(Gltf.Mesh source, Material[] allMaterials)
    {
        var vertices = new Vertex[source.Primitives.Sum(part => part.GetVertexAccessor("POSITION").Count)];
        List<int> indices = [];
        List<Material> materials = [];
        var first = 0;
        foreach (var part in source.Primitives)
        {
            var own = vertices.AsSpan(first, part.GetVertexAccessor("POSITION").Count);
            ReadVertices(part, materials.Count, own);
            if (part.Material is { } material) materials.Add(allMaterials[material.LogicalIndex]);

            foreach (var (a, b, c) in part.GetTriangleIndices())
            {
                if (Math.Max((uint)a, Math.Max((uint)b, (uint)c)) >= own.Length)
                    throw new InvalidDataException($"A triangle of '{source.Name}' names a corner that isn't there.");
                indices.AddRange([first + a, first + c, first + b]);
            }
            first += own.Length;
        }
        return new Mesh(source.Name ?? "", vertices, [.. indices], materials);
    }

    static void ReadVertices(Gltf.MeshPrimitive part, int slot, Span<Vertex> vertices)
    {
        var positions = part.GetVertexAccessor("POSITION").AsVector3Array();
        var normals = part.GetVertexAccessor("NORMAL")?.AsVector3Array();
        var colors = part.GetVertexAccessor("COLOR_0")?.AsColorArray();
        var coordinates = part.GetVertexAccessor("TEXCOORD_0")?.AsVector2Array();
        var inLightmap = part.GetVertexAccessor("TEXCOORD_1")?.AsVector2Array();
        var motions = part.GetVertexAccessor("_MOTION")?.AsVector4Array();
        var isScenery = part.Material is null;
        for (var i = 0; i < vertices.Length; i++)
        {
            var color = colors?[i] ?? Vector4.One;
            var normal = normals?[i] ?? Vector3.UnitY;
            var vertex = new Vertex(positions[i] * Mirror, normal * Mirror, Color.From(color), slot);
            var pair = coordinates?[i] ?? Vector2.Zero;
            if (isScenery)
            {
                (vertex.Slot, vertex.SecondSlot) = ((byte)pair.X, (byte)pair.Y);
                pair = inLightmap?[i] ?? Vector2.Zero;
            }
            (vertex.U, vertex.V) = ((byte)(pair.X * 255), (byte)(pair.Y * 255));
            if (motions?[i] is { Z: > 0 } motion)
                (vertex.U, vertex.V, vertex.Motion) = ((byte)motion.X, (byte)motion.Y, (byte)(motion.Z + 8 * motion.W));
            vertices[i] = vertex;
        }
    }
}
