/*
 * Merges the packaged config with the mobile one, lets the test group change the result and reads
 * the "game" section from it.
 */
#include "config/ApplicationConfig.h"

#include "assets/Assets.h"
#include "config/game/GameConfig.h"
#include "util/ErrorFactory.h"
#include "util/IDataProcessor.h"
#include "util/patchRawObject.h"

GameConfig readApplicationConfig(const std::shared_ptr<IDataProcessor>& dataProcessor) {
    JsonTree config = Assets::common().files.config;
    const JsonTree& mobileConfig = Assets::mobileCommon().files.mobileConfig;
    if (!config || !mobileConfig) {
        ErrorFactory::throwError("ApplicationConfig", "Packaged files are missing!");
    }
    // Comes before the processor, so that the test group's changes work on the merged values and
    // aren't covered by the mobile ones.
    patchRawObject(*mobileConfig, *config);
    if (dataProcessor) {
        config = dataProcessor->process(config);
    }
    return readGameConfig(JsonView(config)["game"]);
}
