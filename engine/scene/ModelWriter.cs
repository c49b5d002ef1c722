using System.Numerics;

namespace tamvik;

/// <summary>Puts a model into bytes, in the order in which <see cref="ModelReader"/> takes them out.</summary>
sealed class ModelWriter(BinaryWriter writer)
{
    readonly List<MeshData> meshes = [];

    public void Write(ModelFile model, uint mark)
    {
        Collect(model.Parts);
        writer.Write(mark);
        All(meshes, Write);
        All(model.Parts, Write);
        Write(model.Shadow);
        All(model.Clips, Write);
    }

    void Collect(List<ModelPart> parts)
    {
        foreach (var part in parts)
        {
            foreach (var mesh in new[] { part.Mesh, part.Simple })
                if (mesh != null && !meshes.Contains(mesh)) meshes.Add(mesh);
            Collect(part.Children);
        }
    }

    void Write(MeshData mesh)
    {
        var (low, size) = (mesh.Bounds.Low, mesh.Bounds.Size);
        bool hasImage = mesh.Vertices.Any(vertex => vertex.Image != default);
        Write(low);
        Write(size);
        writer.Write(hasImage);
        writer.Write7BitEncodedInt(mesh.Vertices.Length);
        foreach (var vertex in mesh.Vertices)
        {
            var place = (vertex.Position - low) / Vector3.Max(size, new(1e-9f)) * ushort.MaxValue;
            writer.Write((ushort)MathF.Round(place.X));
            writer.Write((ushort)MathF.Round(place.Y));
            writer.Write((ushort)MathF.Round(place.Z));
            writer.Write(vertex.Paint);
            if (hasImage) writer.Write(vertex.ImageBits);
        }
        bool small = mesh.Vertices.Length <= ushort.MaxValue;
        writer.Write7BitEncodedInt(mesh.Triangles.Length);
        foreach (int corner in mesh.Triangles)
            if (small) writer.Write((ushort)corner);
            else writer.Write(corner);
    }

    void Write(ModelPart part)
    {
        writer.Write(part.Name);
        Write(part.Position);
        Write(new Vector3(part.Rotation.X, part.Rotation.Y, part.Rotation.Z));
        writer.Write(part.Rotation.W);
        Write(part.Scale);
        writer.Write7BitEncodedInt(part.Mesh == null ? 0 : meshes.IndexOf(part.Mesh) + 1);
        writer.Write7BitEncodedInt(part.Simple == null ? 0 : meshes.IndexOf(part.Simple) + 1);
        writer.Write(part.Material.Name);
        writer.Write(part.Material.Shader);
        writer.Write(part.Material.Image);
        All(part.Material.Values, value =>
        {
            writer.Write(value.Key);
            Write(new Vector3(value.Value.X, value.Value.Y, value.Value.Z));
            writer.Write(value.Value.W);
        });
        Write(part.Shadow);
        writer.Write(part.Effect?.ToText() ?? "");
        All(part.Children, Write);
    }

    void Write(ShadowShape? shadow)
    {
        writer.Write(shadow != null);
        if (shadow == null) return;
        writer.Write(shadow.Radius);
        All(shadow.Solids, solid => All(solid, Write));
    }

    void Write(Clip clip)
    {
        writer.Write(clip.Name);
        writer.Write(clip.Length);
        writer.Write(clip.FrameRate);
        All(clip.Tracks, track =>
        {
            writer.Write(track.Part);
            writer.Write(track.Even);
            All(track.Keys, key =>
            {
                writer.Write(key.Time);
                Write(key.Move);
                Write(key.Turn);
                Write(key.Scale);
            });
        });
        All(clip.Events, happening =>
        {
            writer.Write(happening.Time);
            writer.Write(happening.Name);
            writer.Write(happening.Text);
        });
    }

    void Write(Vector3 value)
    {
        writer.Write(value.X);
        writer.Write(value.Y);
        writer.Write(value.Z);
    }

    void All<T>(IReadOnlyCollection<T> items, Action<T> write)
    {
        writer.Write7BitEncodedInt(items.Count);
        foreach (var item in items) write(item);
    }
}
