namespace Hairpin.Game;

/// <summary>Saves what the driver and his co-pilots own, with the frame. A text that can't be read is set aside, never written over.</summary>
public static class InventorySaveSystem
{
    public static void Save<T>(string key, T data)
    {
        SaveSystem.Save(key, data);
        InventoryLogger.Log($"Data saved with key: {key}");
    }

    /// <summary>The record under <paramref name="key"/>; the default of <typeparamref name="T"/> if there is none.</summary>
    public static T? Load<T>(string key)
    {
        if (!SaveSystem.Has(key)) InventoryLogger.LogWarning($"No data found for key: {key}");
        return SaveSystem.Load<T>(key);
    }

    /// <inheritdoc cref="SaveSystem.LoadList"/>
    public static List<T> LoadList<T>(string key)
    {
        if (!SaveSystem.Has(key)) InventoryLogger.LogWarning($"No data found for key: {key}");
        return SaveSystem.LoadList<T>(key);
    }

    public static void Delete(string key)
    {
        if (!SaveSystem.Has(key))
        {
            InventoryLogger.LogWarning($"No data found to delete for key: {key}");
            return;
        }
        SaveSystem.Delete(key);
        InventoryLogger.Log($"Data deleted with key: {key}");
    }
}
