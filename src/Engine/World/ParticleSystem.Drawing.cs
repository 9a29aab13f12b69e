using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>A quad for each particle.</summary>
public sealed partial class ParticleSystem
{
    private readonly Mesh _mesh = new();

    internal override void Draw(DrawList list, in Facing facing, float alpha)
    {
        if (_particles.Count == 0)
            return;
        _mesh.Clear();
        var (place, scale) = IsLocal ? (Object.WorldMatrix, Object.WorldScale.X) : (Matrix4x4.Identity, 1);
        var plane = IsFlat ? new(Object.Right, Object.Forward, -Object.Up) : facing;
        foreach (ref readonly var particle in _particles.Span)
        {
            var life = 1 - particle.RemainingLifetime / particle.StartLifetime;
            var size = particle.Size * scale * (SizeOverLife?.Evaluate(life) ?? 1) / 2;
            var (right, up) = GetSides(particle, plane, Vector3.TransformNormal(particle.Velocity, place));
            var color = ColorOverLife == null ? particle.Color : particle.Color * ColorOverLife.Evaluate(life);
            AddQuad(Vector3.Transform(particle.Position, place), right * size, up * size, color);
        }
        Draw(list, _mesh, Matrix4x4.Identity, alpha);
    }

    /// <summary>Half the width and height of a particle of size 2.</summary>
    private (Vector3 Right, Vector3 Up) GetSides(in Particle particle, in Facing plane, Vector3 velocity)
    {
        var right = plane.Right;
        var up = plane.Up;
        if (Stretch > 0)
        {
            var heading = MathX.Normalize(velocity - plane.Forward * Vector3.Dot(velocity, plane.Forward));
            if (heading != Vector3.Zero)
            {
                right = heading * Stretch;
                up = Vector3.Cross(plane.Forward, heading);
            }
        }
        if (particle.Angle == 0)
            return (right, up);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(particle.Angle));
        return (right * cos + up * sin, up * cos - right * sin);
    }

    private void AddQuad(Vector3 centre, Vector3 right, Vector3 up, Color32 color) => _mesh.AddQuad(
        new(centre - right - up, color, Vector2.Zero),
        new(centre - right + up, color, Vector2.UnitY),
        new(centre + right + up, color, Vector2.One),
        new(centre + right - up, color, Vector2.UnitX));
}
