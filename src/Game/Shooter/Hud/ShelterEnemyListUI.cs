namespace TinAndThread;

/// <summary>The foes of a wave by their faces: who is hurt, and who is down.</summary>
public sealed class ShelterEnemyListUI : UiBehaviour
{
    const int Most = 8, MostKilled = 3;

    /// <summary>Seconds for which a face that somebody waits for is seen crossed out.</summary>
    const float Farewell = 0.8f;

    readonly List<ShelterEnemyUI> enemyUIs = [];

    /// <summary>Those who came when there was no room.</summary>
    readonly List<ShooterCharacter> waiting = [];

    public static ShelterEnemyListUI Make()
    {
        var row = Ui.Row(18).Aligned(Align.Top);
        return row.With(new ShelterEnemyListUI());
    }

    public void AddEnnemyUI(ShooterCharacter enemy)
    {
        waiting.Add(enemy);
        FillUp();
    }

    /// <summary>Where many come, those who are down make room.</summary>
    void FillUp()
    {
        waiting.RemoveAll(static enemy => enemy.IsDead);
        foreach (var enemy in waiting.ToArray())
        {
            if (enemyUIs.Count >= Most && enemyUIs.Find(static one => one.Killed) is { } old) Remove(old);
            if (enemyUIs.Count >= Most) return;
            var bar = ShelterEnemyUI.Make(enemy);
            enemyUIs.Add(bar);
            Object.Add(bar.Object);
            waiting.Remove(enemy);
        }
    }

    public void OnEnemyKilled(ShooterCharacter enemy)
    {
        enemyUIs.Find(one => one.Enemy == enemy)?.OnKilled();
        if (enemyUIs.Count(static one => one.Killed) > MostKilled) Remove(enemyUIs.Find(static one => one.Killed)!);
        if (waiting.Count > 0) After(Farewell, FillUp);
    }

    public void ClearKilledEnnemyUI()
    {
        foreach (var one in enemyUIs.Where(static one => one.Killed).ToArray()) Remove(one);
        FillUp();
    }

    public void Refresh()
    {
        foreach (var one in enemyUIs) one.Refresh();
    }

    void Remove(ShelterEnemyUI one)
    {
        enemyUIs.Remove(one);
        one.Object.DestroyNow();
    }
}

/// <summary>One foe of the list.</summary>
public sealed class ShelterEnemyUI : UiBehaviour
{
    const float Face = 68;

    ProgressBar enemyBar = null!;
    Image face = null!, cross = null!;

    public ShooterCharacter Enemy { get; private set; } = null!;
    public bool Killed { get; private set; }

    public static ShelterEnemyUI Make(ShooterCharacter enemy) => Ui.For<ShelterEnemyUI>(one =>
    {
        one.Enemy = enemy;
        one.face = Ui.Picture($"faces/{enemy.Look}", Face, Face);
        one.cross = Ui.Picture("shooter/crossed", 52, 52).At(Align.Centre);
        var window = Ui.Layers(Ui.Piece(Kit.Window("crimson")).Fill(-10), one.face.Fill(2)).Clipped(Face / 2 - 7).Fill(7);
        return Ui.Column(-8, Ui.Layers(Ui.Colour(Palette.Ink, Face / 2).Fill(), Ui.Colour(Palette.Red, Face / 2).Fill(4), window, one.cross).Size(Face, Face),
            (one.enemyBar = Ui.Bar("red", 1, isThin: true)).Size(Face, 17));
    });

    protected override void OnCreated()
    {
        face.IsMirrored = true;
        cross.Object.IsActive = false;
    }

    public void OnKilled()
    {
        Killed = true;
        face.OwnMaterial.Grey = 1;
        cross.Object.IsActive = true;
        Tween.Value(1.8f, 1, 0.25f, size => cross.Rect.Scale = new(size)).Ease(Easing.BackOut).Of(Object);
    }

    public void Refresh()
    {
        if (enemyBar.Value == Enemy.Health.Part) return;
        enemyBar.MoveTo(Enemy.Health.Part);
        if (!Killed) Tween.Value(1.15f, 1, 0.15f, size => face.Rect.Scale = new(size)).Of(Object);
    }
}
