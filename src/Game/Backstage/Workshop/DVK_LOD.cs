namespace Hairpin.Game;

/// <summary>Switches off what can't be seen or heard of a car that is far from the camera.</summary>
public sealed class DVK_LOD : DVK_Core
{
    const int Near = 2;

    readonly LODGroup[] lodGroup = [new(), new(), new()];
    int oldLevel = -1;
    bool _isFilled;

    /// <summary>In metres, as last measured.</summary>
    public float distanceToCamera { get; private set; }

    /// <summary>At 1 the levels end 25, 50 and 100 m away.</summary>
    public float lodBias { get; set; } = 2;

    /// <summary>2 near, 1 without lamps and wheels that turn, 0 without sounds and clouds too.</summary>
    public int level { get; private set; }

    public void SetLOD()
    {
        for (var group = level; group >= 0; group--) lodGroup[group].EnableGroup();
        for (var group = 0; group < Near - level; group++) lodGroup[group].DisableGroup();
    }

    protected override void Started() => FillGroups().Forget();

    protected override void Frame()
    {
        if (DVKSceneManager.ActiveMainCamera is { } camera)
            distanceToCamera = Vector3.Distance(Transform.Position, camera.Transform.Position);
        level = (distanceToCamera / lodBias) switch { < 25 => Near, < 50 => 1, < 100 => 0, _ => level };
        if (!_isFilled || level == oldLevel) return;

        AddParticles();
        SetLOD();
        oldLevel = level;
    }

    async Task FillGroups()
    {
        await Wait.PhysicsStep(Lifetime);
        foreach (var light in GetAllInChildren<DVK_Light>()) lodGroup[0].Add(light.SceneObject);
        lodGroup[0].wheelColliderGroup = [.. GetAllInChildren<DVK_WheelCollider>()];

        lodGroup[1].Add(GetInChildren<DVK_HoodCamera>()?.SceneObject);
        lodGroup[1].Add(GetInChildren<DVK_WheelCamera>()?.SceneObject);
        foreach (var spray in GetAllInChildren<DVK_CarControllerV4_WheelParticle>()) lodGroup[1].Add(spray.SceneObject);
        _isFilled = true;

        // A car gets its sounds when it is first heard.
        await Wait.Until(() => SceneObject.Find(AllAudioSources) is not null, Lifetime);
        lodGroup[1].Add(SceneObject.Find(AllAudioSources));
    }

    /// <summary>Smoke and sparks are made when they are first needed.</summary>
    void AddParticles()
    {
        foreach (var particles in GetAllInChildren<ParticleSystem>()) lodGroup[1].Add(particles.SceneObject);
    }

    public sealed class LODGroup
    {
        readonly List<SceneObject> group = [];

        /// <summary>Their models follow them, and they leave marks, only while the group is on.</summary>
        public DVK_WheelCollider[] wheelColliderGroup { get; set; } = [];

        public bool active { get; private set; } = true;

        /// <summary>What comes into a group that is off goes off too.</summary>
        public void Add(SceneObject? member)
        {
            if (member is null || group.Contains(member)) return;

            group.Add(member);
            if (!active) member.Active = false;
        }

        public void EnableGroup() => Switch(isOn: true);

        public void DisableGroup() => Switch(isOn: false);

        void Switch(bool isOn)
        {
            if (active == isOn) return;

            active = isOn;
            foreach (var member in group) member.Active = isOn;
            foreach (var wheel in wheelColliderGroup) wheel.alignWheel = wheel.drawSkid = isOn;
        }
    }
}
