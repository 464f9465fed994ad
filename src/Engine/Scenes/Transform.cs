/*
 * The local position, rotation and scale are what is stored; the world matrix and world rotation
 * are caches worked out from them and the parents when read. A local setter marks its transform
 * and all below it as stale, and the next read refreshes stale ancestors before the transform
 * itself. The world setters convert into the parent's space and go through the local ones.
 */
namespace Hairpin.Engine;

/// <summary>Where an object is. Left-handed: +x to its right, +y up, +z ahead; angles in degrees.</summary>
public sealed class Transform
{
    Vector3 _localPosition;
    Quaternion _localRotation = Quaternion.Identity;
    Vector3 _localScale = Vector3.One;
    Matrix4x4 _localToWorld;
    Quaternion _rotation;
    /// <summary>
    /// True from the start, because the cached matrix is all zeros until the first Update.
    /// </summary>
    bool _isStale = true;

    internal Transform(SceneObject sceneObject) => SceneObject = sceneObject;

    public SceneObject SceneObject { get; }
    public Transform? Parent => SceneObject.Parent?.Transform;

    public Vector3 LocalPosition
    {
        get => _localPosition;
        set
        {
            _localPosition = value;
            Invalidate();
        }
    }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set
        {
            _localRotation = value;
            Invalidate();
        }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            _localScale = value;
            Invalidate();
        }
    }

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = Parent?.InverseTransformPoint(value) ?? value;
    }

    public Quaternion Rotation
    {
        get
        {
            if (_isStale) Update();
            return _rotation;
        }
        // The conjugate undoes the parent's turn, which holds only while rotations have length 1.
        set => LocalRotation = Parent is { } parent ? Quaternion.Conjugate(parent.Rotation) * value : value;
    }

    public Vector3 LocalEulerAngles
    {
        // The angles are worked out from the quaternion, so they needn't be the ones that were
        // set.
        get => _localRotation.ToEuler();
        set => LocalRotation = Engine.Rotation.Euler(value);
    }

    public Vector3 EulerAngles
    {
        get => Rotation.ToEuler();
        set => Rotation = Engine.Rotation.Euler(value);
    }

    /// <summary>Exact unless an unevenly scaled ancestor is turned against this object.</summary>
    public Vector3 WorldScale => Parent is { } parent ? parent.WorldScale * _localScale : _localScale;

    public Vector3 Right => TransformDirection(Vector3.UnitX);
    public Vector3 Up => TransformDirection(Vector3.UnitY);
    public Vector3 Forward => TransformDirection(Vector3.UnitZ);

    /// <summary>
    /// This refers to the cache itself, which a later refresh overwrites; copy the matrix to keep a
    /// pose.
    /// </summary>
    public ref readonly Matrix4x4 LocalToWorld
    {
        get
        {
            if (_isStale) Update();
            return ref _localToWorld;
        }
    }

    public void SetPose(Vector3 position, Quaternion rotation)
    {
        Position = position;
        Rotation = rotation;
    }

    public void LookAt(Vector3 point) => Rotation = Engine.Rotation.Look(point - Position);

    public Vector3 TransformPoint(Vector3 local) => Vector3.Transform(local, LocalToWorld);
    /// <summary>
    /// Only the rotation is applied, so scale and position don't matter and the length is kept.
    /// </summary>
    public Vector3 TransformDirection(Vector3 local) => Vector3.Transform(local, Rotation);
    public Vector3 InverseTransformDirection(Vector3 world) => Vector3.Transform(world, Quaternion.Conjugate(Rotation));

    /// <summary>
    /// Undoes the ancestors from the root down, then this object's offset, turn and scale, in that
    /// order. Unturned at x = 1 with scale 2, a world x of 3 gives (3 - 1) / 2 = 1.
    /// </summary>
    public Vector3 InverseTransformPoint(Vector3 world)
    {
        var inParent = Parent?.InverseTransformPoint(world) ?? world;
        return Unscale(Vector3.Transform(inParent - _localPosition, Quaternion.Conjugate(_localRotation)), _localScale);
    }

    /// <summary>
    /// Takes a pose and scale in the world and fits them to the present parent, which must be set
    /// beforehand. A world scale of 6 below a parent of 2 becomes a local 3.
    /// </summary>
    internal void Restore(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        SetPose(position, rotation);
        LocalScale = Unscale(scale, Parent?.WorldScale ?? Vector3.One);
    }

    internal void Invalidate()
    {
        // Below a stale transform everything is stale already.
        if (_isStale) return;
        _isStale = true;
        foreach (var child in SceneObject.Children) child.Transform.Invalidate();
    }

    void Update()
    {
        _localToWorld = Matrix4x4.CreateFromQuaternion(_localRotation);
        // Vectors are rows here, so the left factor acts first: scale along the object's own axes,
        // then turn.
        if (_localScale != Vector3.One) _localToWorld = Matrix4x4.CreateScale(_localScale) * _localToWorld;
        _localToWorld.Translation = _localPosition;
        _rotation = _localRotation;
        if (Parent is { } parent)
        {
            // Reading the parent's matrix also refreshes its rotation, so this must come before
            // _rotation is read directly.
            _localToWorld *= parent.LocalToWorld;
            _rotation = parent._rotation * _localRotation;
        }
        _isStale = false;
    }

    // Things pop in from a scale of zero: that must not turn into not-a-number.
    static Vector3 Unscale(Vector3 value, Vector3 scale) =>
        Vector3.ConditionalSelect(Vector3.Equals(scale, Vector3.Zero), value, value / scale);
}
